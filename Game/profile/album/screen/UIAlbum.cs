namespace Plumefrolic;

/// <summary>The pictures that the game has taken of the player's best moments.</summary>
public sealed class UIAlbum : UIMenuBase
{
    public InfinityScrollView photos;
    public Q4Text m_Favourites;
    public Q4Text m_Count;
    public SceneObject m_None;

    List<AlbumPhoto> albumPhotos = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.OpenEmpty();
        Init(resetPosition: true);
    }

    /// <summary>Reads the photos from the disk again.</summary>
    void Init(bool resetPosition)
    {
        albumPhotos = AlbumManager.Load();
        Show(resetPosition);
    }

    void Show(bool resetPosition)
    {
        AlbumManager.Instance.OnAlbumShown(albumPhotos);
        photos.ChildClear();
        if (albumPhotos.Count < AlbumManager.PHOTO_MAX) photos.AddChild(photos.m_CellTemplates[1]);
        foreach (AlbumPhoto photo in albumPhotos) photos.AddChild(photos.m_CellTemplates[0], new AlbumSlot(this, photo));
        photos.ReLoadData(resetPosition: resetPosition);
        m_Favourites.text = $"{albumPhotos.Count(static photo => photo.Data.isFavourite)}";
        m_Count.text = CTextData.GetTextFormat("ALBUM_COUNT", albumPhotos.Count, AlbumManager.PHOTO_MAX);
        m_None.Active = albumPhotos.Count == 0;
    }

    /// <summary>Marks a photo as a favourite, or removes the mark.</summary>
    public void SetFavourite(AlbumPhoto photo, bool isFavourite)
    {
        photo.Data.isFavourite = isFavourite;
        if (!AlbumManager.SaveRecord(photo))
        {
            photo.Data.isFavourite = !isFavourite;
            return;
        }
        Show(resetPosition: false);
        UIWindowManager.Instance?.ShowInstancePopup(isFavourite ? "ALBUM_POPUP_1" : "ALBUM_POPUP_2");
    }

    /// <summary>Opens a photo, which is then no longer new.</summary>
    public void OpenPhoto(AlbumPhoto photo)
    {
        if (photo.Data.isNew)
        {
            photo.Data.isNew = false;
            AlbumManager.SaveRecord(photo);
            Show(resetPosition: false);
        }
        UIWindowManager.Instance?.ShowAlbumPhoto(this, photo);
    }

    public void Delete(AlbumPhoto photo)
    {
        AlbumManager.DeletePhoto(photo.Name);
        Init(resetPosition: false);
    }
}
