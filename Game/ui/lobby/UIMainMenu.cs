namespace Plumefrolic;

/// <summary>The lobby: everything that a player can do starts here.</summary>
public sealed class UIMainMenu : UIMenuBase
{
    public Q4Text m_LeaderName;
    public Image m_LeaderFace;
    public SceneObject m_Tour;
    public SceneObject m_TourNews;
    public SceneObject m_GolferNews;
    public SceneObject m_BagNews;
    public Image m_MatchGolfer;
    public UIHotTime[] m_HotTimes;

    LobbyStage? stage;

    protected override void OnCreated()
    {
        isMain = true;
        base.OnCreated();
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SoundManager.Instance?.PlayBGMForMenuAndCourse(nameof(eMENU_MODE.LOBBY), loop: true);
        stage = LobbyStage.Open(CharacterSlotManager.Instance.m_leaderCharacter, besideCard: false);
        ShowLeader();
        m_Tour.Active = CNetwork.Instance.IsConnectToGameServer(); // guests have no rivals
        m_TourNews.Active = CCompetitionManager.Instance.NotificationCompetition;
        m_GolferNews.Active = CharacterSlotManager.Instance.IsCharacterNotification;
        ShowHotTimes();
        ShowMatchGolfer();
        InventoryManager.Instance.InventoryNotificationCallback = news => m_BagNews.Active = news;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        InventoryManager.Instance.InventoryNotificationCallback = null;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        ShowHotTimes();
        ShowMatchGolfer();
    }

    /// <summary>Matches may be somebody else's strength than the leader's.</summary>
    void ShowMatchGolfer()
    {
        eCHAR_TYPE golfer = CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.match)[0];
        UIUtil.ChangeSprite("Icons/", CharacterSlotManager.Instance.GetSlotInfo(golfer)?.icon ?? "golfer", m_MatchGolfer);
    }

    void ShowHotTimes()
    {
        foreach (UIHotTime time in m_HotTimes) time.Refresh();
    }

    void ShowLeader()
    {
        if (CharacterSlotManager.Instance.GetSlotInfo(CharacterSlotManager.Instance.m_leaderCharacter) is not { } leader) return;
        m_LeaderName.TextKey = leader.name;
        UIUtil.ChangeSprite("Icons/", leader.icon, m_LeaderFace);
    }

    /// <summary>Another golfer leads from now on.</summary>
    public void OnClickNextLeader()
    {
        CharacterSlotManager golfers = CharacterSlotManager.Instance;
        golfers.m_leaderCharacter = golfers.NextCharacterSlotFormal(golfers.m_leaderCharacter);
        stage?.Show(golfers.m_leaderCharacter);
        ShowLeader();
        ShowMatchGolfer();
        CNetwork.Instance.GAME_REQ_LEADER_CHAR_CHANGE(golfers.m_leaderCharacter);
    }

    public void OnClickTour() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.TOUR_MODE);

    public void OnClickMatchGolfer() => UIWindowManager.Instance?.ShowCharacterSelectPopup(eDeckType.match);

    public void OnClickGear() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.GEAR);

    public void OnClickShop() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.GACHA);

    public void OnClickShowCharacter() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.CHARACTER);

    public void OnClickOption() => UIWindowManager.Instance?.ShowPopupOption();
}
