using System.Globalization;

namespace Plumefrolic;

/// <summary>A large photo in a frame. Everything inside the frame is shared.</summary>
public sealed class UIAlbumPhotoPopup : UIPopupBase
{
    public UIRect photoFrame;
    public TextureImage photoImage;
    public Lettering m_Score;

    /// <summary>The new grade's feather on a photo of a promotion, otherwise the game's emblem.</summary>
    public Image m_Emblem;
    public Q4Text userId;
    public Q4Text courseText;
    public Q4Text modeText;
    public Q4Text dateText;
    public SceneObject favourite;

    UIAlbum album;
    AlbumPhoto photo;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (album, photo) = (metadata!.Get<UIAlbum>("album")!, metadata!.Get<AlbumPhoto>("photoData")!);
        PhotoData data = photo.Data;
        photoImage.Texture = AlbumPhoto.LoadPicture(photo.PictureFile);
        m_Score.Content = photo.Title;
        if (data.type == ePHOTO_TYPE.GRADEUP) UI_MatchModeEmblem.Show(m_Emblem, data.matchGrade);
        userId.text = Login.teamName;
        courseText.text = CTextData.GetTextFormat("ALBUM_WHERE", CTextData.GetText(data.course), data.hole, data.tee);
        modeText.TextKey = AlbumManager.GetGameModeTitleText(data.mode);
        dateText.text = data.date.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);
        favourite.Active = data.isFavourite;
    }

    public void OnClickFavourite()
    {
        album.SetFavourite(photo, !photo.Data.isFavourite);
        favourite.Active = photo.Data.isFavourite;
    }

    public void OnClickDelete()
    {
        if (photo.Data.isFavourite) UIWindowManager.Instance?.ShowInstancePopup("ALBUM_POPUP_3");
        else
            UIWindowManager.Instance?.ShowMessagePopupConfirmReject(null, "ALBUM_POPUP_4", "ALBUM_POPUP_5",
                "ALBUM_THROW_AWAY", DeleteThisPhoto, "ALBUM_KEEP", static () => { });
    }

    void DeleteThisPhoto()
    {
        album.Delete(photo);
        OnClose();
    }

    public void OnClickShare() =>
        ScreenshotSharing.Share(photoFrame, photo.Data.type == ePHOTO_TYPE.GRADEUP ? "ALBUM_SHARE_2" : "ALBUM_SHARE_1");
}
