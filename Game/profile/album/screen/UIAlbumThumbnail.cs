namespace Plumefrolic;

/// <summary>A photo in the album, or the empty place of the next one.</summary>
public sealed class UIAlbumThumbnail : InfinityCell<AlbumSlot>
{
    public SceneObject m_Card;
    public TextureImage thumbnailImage;
    public Q4Text title;
    public Q4Text dateText;
    public SceneObject favourite;
    public SceneObject newTicker;
    public SceneObject emptyImage;

    AlbumSlot slot;
    string loaded = "";

    protected override void Show(AlbumSlot entry)
    {
        slot = entry;
        Object.Name = $"Photo{Index}";
        m_Card.Active = entry.Photo is not null;
        emptyImage.Active = entry.Photo is null;
        if (entry.Photo is not { } photo) return;
        title.text = photo.Title;
        dateText.text = photo.Data.date.ToString("y.MM.dd", System.Globalization.CultureInfo.InvariantCulture);
        favourite.Active = photo.Data.isFavourite;
        newTicker.Active = photo.Data.isNew;
        if (loaded == photo.Thumbnail) return;
        loaded = photo.Thumbnail;
        thumbnailImage.Texture = AlbumPhoto.Load(photo.Thumbnail);
    }

    public void OnClickShowBigPhoto()
    {
        if (slot.Photo is { } photo) slot.Album.OpenPhoto(photo);
        else UIWindowManager.Instance?.ShowInstancePopup("ALBUM_POPUP_6");
    }

    public void OnClickFavourite()
    {
        if (slot.Photo is { } photo) slot.Album.SetFavourite(photo, !photo.Data.isFavourite);
    }
}
