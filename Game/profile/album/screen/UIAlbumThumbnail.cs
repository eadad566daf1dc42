namespace Plumefrolic;

/// <summary>A photo in the album.</summary>
public sealed class UIAlbumThumbnail : InfinityCell<AlbumSlot>
{
    public TextureImage thumbnailImage;
    public Q4Text title;
    public Q4Text dateText;
    public SceneObject favourite;
    public SceneObject newTicker;

    AlbumSlot slot;
    string loadedFile = "";

    protected override void Show(AlbumSlot entry)
    {
        slot = entry;
        Object.Name = $"Photo{Index}";
        AlbumPhoto photo = entry.Photo;
        title.text = photo.Title;
        dateText.text = photo.Data.date.ToString("y.MM.dd", System.Globalization.CultureInfo.InvariantCulture);
        favourite.Active = photo.Data.isFavourite;
        newTicker.Active = photo.Data.isNew;
        if (loadedFile == photo.ThumbnailFile) return;
        loadedFile = photo.ThumbnailFile;
        thumbnailImage.Texture = AlbumPhoto.LoadPicture(photo.ThumbnailFile);
    }

    public void OnClickShowBigPhoto() => slot.Album.OpenPhoto(slot.Photo);

    public void OnClickFavourite() => slot.Album.SetFavourite(slot.Photo, !slot.Photo.Data.isFavourite);
}
