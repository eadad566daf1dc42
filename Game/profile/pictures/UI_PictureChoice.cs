namespace Plumefrolic;

/// <summary>Lets the player choose the picture that others see.</summary>
public sealed class UI_PictureChoice : UIPopupBase
{
    public UIRect m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<string> all = ProfileSpritePool.All;
        List<UI_PictureCell> cells = UIUtil.ResizeChildren<UI_PictureCell>(m_List, all.Count);
        string own = ProfileSpritePool.Instance.GetSprite(Login.playerID);
        for (int i = 0; i < all.Count; i++) cells[i].Show(all[i], all[i] == own, Choose);
    }

    void Choose(string look)
    {
        Vexa.Instance?.SetOwnPicture(look);
        OnClose();
    }
}

public sealed class UI_PictureCell : Component
{
    public Image m_Portrait;
    public SceneObject m_Chosen;

    string look;
    Action<string> picked;

    public void Show(string shown, bool isChosen, Action<string> onPicked)
    {
        (look, picked, Object.Name) = (shown, onPicked, $"Picture{shown}");
        NewsfeedPictures.ShowSpeaker(shown, m_Portrait);
        m_Chosen.Active = isChosen;
    }

    public void OnClickPicture() => picked(look);
}
