namespace Plumefrolic;

/// <summary>A golfer's profile page. Golfers who haven't joined yet have one, too; it tells when they will join.</summary>
public sealed class UI_CharacterInfo : UIMenuBase
{
    const float CameraSideOffset = 1.1f;

    public Image m_Home;
    public Q4Text m_HomeName;
    public Q4Text m_Name;
    public Q4Text m_Kind;
    public Q4Text description;
    public Q4Text m_Saying;
    public SceneObject m_Lock;
    public Q4Text m_Joins;
    public GolferSwitch m_Switch;

    /// <summary>Opens the golfer's story chapters.</summary>
    public SceneObject m_Stages;

    eCHAR_TYPE shownGolfer;

    /// <summary>The act that brings the golfer into the team, if there is one.</summary>
    Act? joiningAct;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SoundManager.Instance?.PlayGameSE("SE_UI_story_in", 1f);
        Show(Golfers.CurrentCharacter);
    }

    void Show(eCHAR_TYPE golfer)
    {
        LobbyStage.Open(golfer, besideCard: true).LookAside(CameraSideOffset);
        m_Switch.Show(golfer);
        m_Switch.NeighborRequested = direction => Show(GolferSwitch.GetNeighborInGame(golfer, direction));
        string homeCourse = Skills.GetCharacterData(golfer)?.home ?? "";
        UIUtil.ChangeSprite(PathData.UI_PATH + "COMMON_CARD_COURSE_BUNDLE/", homeCourse, m_Home);
        m_HomeName.TextKey = $"COURSE_TABLE_{homeCourse}_NAME";
        m_Name.TextKey = Golfers.GetSlotInfo(golfer)?.name ?? "";
        m_Kind.TextKey = $"GOLFER_KIND_{golfer}";
        description.TextKey = $"GOLFER_STORY_{golfer}";
        m_Saying.TextKey = $"VOICE_{golfer}_BOGEY";
        m_Lock.Active = !Golfers.hasCharacterSlotFormal(golfer);
        (shownGolfer, joiningAct) = (golfer, Story.GetCharacterGetAct(golfer));
        m_Joins.text = joiningAct is not null ? CTextData.GetTextFormat("GOLFER_JOINS_IN", Story.GetChapter(joiningAct.mChapterID).Number)
            : CTextData.GetText("CADDIE_NOT_MET");
        m_Stages.Active = !m_Lock.Active || joiningAct is not null;
    }

    /// <summary>A golfer who hasn't joined yet has only one chapter: the one in which it joins the team.</summary>
    public void OnClickStages()
    {
        if (m_Lock.Active) UIWindowManager.Instance?.ShowStageDialog(joiningAct!.mID);
        else UIWindowManager.Instance?.ShowCharacterStage(shownGolfer);
    }

    public override void StartMenuFadeIn()
    {
        base.StartMenuFadeIn();
        SoundManager.Instance?.PlayGameSE("SE_UI_story_out", 1f);
    }
}
