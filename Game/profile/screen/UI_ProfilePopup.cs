namespace Plumefrolic;

/// <summary>A player's profile: the golf so far, the golfers, the courses, what drops, and the grades. The golfer that is told of stands beside it.</summary>
public sealed class UI_ProfilePopup : UIStagePopup
{
    enum Page
    {
        GOLF,
        GOLFERS,
        COURSES,
        PUTTS,
        GRADES,
    }

    /// <summary>How dark it is behind the profile where no golfer can stand beside it.</summary>
    const float WithoutStage = 0.9f;

    public Image m_ImgUserProfile;
    public Q4Text m_UserIdTxt;
    public SceneObject m_clan_inable;
    public Image m_clanOutsideImg;
    public Image m_clanInsideImg;
    public Q4Text m_clanName;

    /// <summary>Stands where a clan would.</summary>
    public Q4Text m_clan_disable;
    public Lettering m_Level;
    public UITabs m_TabGroup;
    public UI_ProfilePlayerInfoPanel m_InfoPanel;
    public UI_ProfileCharacterInfoPanel m_characterPanel;
    public UI_ProfileCourseInfo m_coursePanel;
    public UI_ProfilePuttInfo m_PuttPanel;
    public UI_ProfileContentsPanel m_contentsProgressPanel;

    /// <summary>Clothes, hair, face and bag.</summary>
    public UI_ProfileGear[] m_Costume;

    ProfileView view;
    ProfileGolfer? shown;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (CSceneMgr.Instance.CurrentScene is not SceneDemo) BackgroundAlphaControl?.backgroundAlpha = WithoutStage;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        view = metadata!.Get<ProfileView>("profile")!;
        if (view.IsOwn) Quests.CheckTutorialStartType(eStartTutorialType.PROFILE_POPUP_ENTER);
        if (CSceneMgr.Instance.CurrentScene is SceneDemo) TakeStage(LobbyStage.Remember());
        m_UserIdTxt.text = view.Name;
        ShowClan(view.Clan);
        m_Level.Content = $"{(view.IsOwn ? (int)CAccountLevelData.Instance.AccountInfo.PlayerAccountLevel : view.Leader?.Level)}";
        if (view.Leader is { } leader) ShowGolfer(leader);
        SetTab(m_TabGroup.Current = (int)Page.GOLF);
    }

    void ShowClan(ClanModel? clan)
    {
        string house = HouseKey.IsHouse(view.Player) ? CTextData.GetText("HOUSE_PLAYER") : "";
        m_clan_inable.Active = clan is not null;
        m_clan_disable.text = clan is null ? house : "";
        if (clan is null) return;
        UI_ClanUtil.DrawMark(clan.insideMarkId, clan.outsideMarkId, m_clanInsideImg, m_clanOutsideImg);
        m_clanName.text = house == "" ? clan.name : $"{clan.name}, {house}";
    }

    /// <summary>The player's own clan has a menu. Others can be looked at, and asked to let him in.</summary>
    public void OnClickPlayerClub()
    {
        OnClose();
        if (!view.IsOwn) Windows.ShowClanJoinPopup(view.Clan!.uniqueId);
        else if (CSceneMgr.Instance.CurrentScene is SceneDemo) Windows.ChangeMenu(eMENU_MODE.CLAN);
    }

    /// <summary>Another golfer of the player takes the place beside the profile.</summary>
    void ShowGolfer(ProfileGolfer golfer)
    {
        shown = golfer;
        UIUtil.ShowGolferIcon(golfer.Type, m_ImgUserProfile);
        PLAY_DECK_INFO deck = golfer.Deck;
        for (int i = 0; i < m_Costume.Length; i++) m_Costume[i].ShowCostume(golfer.Type, ITEM_TYPE.CLOTHES + i, deck.costume[i], deck.costumeRank[i]);
        if (HasStage) LobbyStage.OpenProfile(deck, golfer.Pride);
    }

    public void SetTab(int tab)
    {
        if ((Page)tab == Page.GOLF) m_InfoPanel.SetInfoUI(view);
        else if ((Page)tab == Page.GOLFERS && shown is { } golfer) m_characterPanel.Init(view, golfer, ShowGolfer);
        else if ((Page)tab == Page.COURSES) m_coursePanel.Init(view);
        else if ((Page)tab == Page.PUTTS) m_PuttPanel.SetUI(view.Records);
        else if ((Page)tab == Page.GRADES) m_contentsProgressPanel.Init(view);
    }

    public void OnClickGolfer() => LobbyStage.Current?.ShowOff();
}
