namespace Plumefrolic;

/// <summary>A caddie's own page.</summary>
public sealed class UI_CaddieInfo : UIMenuBase
{
    public Q4Text mCaddieName;
    public Q4Text m_Kind;
    public Q4Text mCaddieDescText;
    public Q4Text m_GoodAt;
    public Q4Text m_FriendName;
    public Image m_Friend;
    public SceneObject mCaddieDescLock;

    public override Metadata Bookmark => new() { { "CADDIE", Golfers.CurrentCaddieType } };

    /// <param name="metadata">Contains the caddie as "CADDIE", if none is selected yet.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        CharacterSlotManager golfers = Golfers;
        if (golfers.CurrentCaddieType >= eCADDIE_TYPE.MAX) golfers.SelectCaddie(metadata.Get("CADDIE", eCADDIE_TYPE.MAX));
        if (CCaddieData.Instance.GetCaddie(golfers.CurrentCaddieType) is not { } caddie) return;
        LobbyStage.OpenCaddie(caddie.type, eMENU_MODE.CADDIE_INFO);
        SoundManager.Instance?.PlayGameSE("SE_UI_story_in", 1f);
        mCaddieName.TextKey = caddie.name;
        m_Kind.TextKey = $"CADDIE_{caddie.type}_KIND";
        mCaddieDescText.TextKey = $"CADDIE_{caddie.type}_STORY";
        m_GoodAt.TextKey = caddie.simpleDesc;
        CharacterSlotData? golfer = golfers.GetEquippedCharacterInfo(caddie.type);
        m_FriendName.TextKey = golfer?.name ?? "CADDIE_NOBODY";
        UIUtil.ChangeSprite("Icons/", golfer?.icon ?? "golfer", m_Friend);
        mCaddieDescLock.Active = golfers.GetCaddieInfo(caddie.type) is null;
    }

    public override void OnExit()
    {
        Windows.ResetSelectedCaddie();
        base.OnExit();
    }

    public override void StartMenuFadeIn()
    {
        base.StartMenuFadeIn();
        SoundManager.Instance?.PlayGameSE("SE_UI_story_out", 1f);
    }
}
