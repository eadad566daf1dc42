namespace Plumefrolic;

/// <summary>Lets the player choose the picture that others see.</summary>
public sealed class UI_PictureChoice : UIPopupBase
{
    public UIRect m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<string> pictures = ProfileSpritePool.AllPictures;
        List<UI_PictureCell> cells = UIUtil.ResizeChildren<UI_PictureCell>(m_List, pictures.Count);
        string ownPicture = ProfileSpritePool.Instance.GetSprite(Login.playerID);
        for (int i = 0; i < pictures.Count; i++) cells[i].Show(pictures[i], pictures[i] == ownPicture, Choose);
    }

    void Choose(string picture)
    {
        Vexa.Instance?.SetOwnPicture(picture);
        OnClose();
    }
}

public sealed class UI_PictureCell : Component
{
    public Image m_Portrait;
    public SceneObject m_Chosen;

    string picture;
    Action<string> onPicked;

    public void Show(string newPicture, bool isChosen, Action<string> callback)
    {
        (picture, onPicked, Object.Name) = (newPicture, callback, $"Picture{newPicture}");
        NewsfeedPictures.ShowSpeaker(newPicture, m_Portrait);
        m_Chosen.Active = isChosen;
    }

    public void OnClickPicture() => onPicked(picture);
}
