namespace Plumefrolic;

/// <summary>Opens a box without a 3D model. A click opens it at once; then its cards fly out below.</summary>
public sealed class UI_GachaBoxOpenPopup : UIPopupBase
{
    const string OpeningClip = "boxopen_test_1";

    public Image boxImg;
    public ClipPlayer m_AniOpen;

    // The light from the box shows how good its best item is
    public SceneObject m_AniOpenEffectNormal;
    public SceneObject m_AniOpenEffectGold;
    public SceneObject m_AniOpenEffectMyth;

    UI_GachaResult? resultPopup;

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        resultPopup = metadata!.Get<UI_GachaResult>(nameof(UI_GachaResult));
        UIUtil.ShowPicture(metadata.Get("picture", ""), boxImg);
        eITEM_RANK bestBoxRank = metadata.Get("bestRank", eITEM_RANK.NORMAL);
        m_AniOpenEffectNormal.Active = bestBoxRank <= eITEM_RANK.EPIC;
        m_AniOpenEffectGold.Active = bestBoxRank == eITEM_RANK.LEGENDARY;
        m_AniOpenEffectMyth.Active = bestBoxRank >= eITEM_RANK.ULTIMATE;
        m_AniOpen.Play(OpeningClip);
    }

    /// <summary>Closes at the end of the animation, or when the player has skipped everything.</summary>
    protected override void OnFrame()
    {
        if (resultPopup is not null && (resultPopup.IsDealt || !m_AniOpen.Playing)) OnClose();
    }

    public override void OnClose()
    {
        SoundManager.Instance?.PlayGameSE("SE_shop_buddybox_card01", 1f);
        UI_GachaResult? openResult = resultPopup;
        resultPopup = null;
        base.OnClose();
        openResult?.GoNextAni();
    }
}
