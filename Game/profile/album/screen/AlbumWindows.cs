namespace Plumefrolic;

static class AlbumWindows
{
    public static UIPopupBase? ShowAlbumPhoto(this UIWindowManager windows, UIAlbum album, AlbumPhoto photo) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_Album", new Metadata { { "album", album }, { "photoData", photo } });
}
