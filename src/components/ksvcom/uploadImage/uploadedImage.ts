/** The shop is sent the relative path; the full one shows the picture. */
export interface UploadedImage {
  relativePath?: string
  fullPath?: string
}
