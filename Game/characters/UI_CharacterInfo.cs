namespace Plumefrolic;

/// <summary>A golfer's own page.</summary>
public sealed class UI_CharacterInfo : UIMenuBase
{
    const float Aside = 1.1f;

    public Image m_Home;
    public Q4Text m_HomeName;
    public Q4Text m_Name;
    public Q4Text m_Kind;
    public Q4Text description;
    public Q4Text m_Saying;
    public SceneObject m_Lock;

    /// <param name="metadata">Tells the golfer by "charType"; else it is the leader.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        CharacterSlotManager golfers = Golfers;
        eCHAR_TYPE golfer = metadata.Get("charType", golfers.m_leaderCharacter);
        LobbyStage.Open(golfer, besideCard: true).LookAside(Aside);
        SoundManager.Instance?.PlayGameSE("SE_UI_story_in", 1f);
        string home = Skills.GetCharacterData(golfer)?.home ?? "";
        UIUtil.ChangeSprite(PathData.UI_PATH + "COMMON_CARD_COURSE_BUNDLE/", home, m_Home);
        m_HomeName.TextKey = $"COURSE_TABLE_{home}_NAME";
        m_Name.TextKey = golfers.GetSlotInfo(golfer)?.name ?? "";
        m_Kind.TextKey = $"GOLFER_KIND_{golfer}";
        description.TextKey = $"GOLFER_STORY_{golfer}";
        m_Saying.TextKey = $"VOICE_{golfer}_BOGEY";
        m_Lock.Active = !golfers.hasCharacterSlotFormal(golfer);
    }

    public override void StartMenuFadeIn()
    {
        base.StartMenuFadeIn();
        SoundManager.Instance?.PlayGameSE("SE_UI_story_out", 1f);
    }
}
