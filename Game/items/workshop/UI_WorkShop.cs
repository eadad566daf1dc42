namespace Plumefrolic;

/// <summary>The workshop, where Spade makes new items from old ones.</summary>
public sealed class UI_WorkShop : UIMenuBase
{
    /// <summary>Spade uses the model of his cousin.</summary>
    const eCADDIE_TYPE ShopkeeperModel = eCADDIE_TYPE.P12;

    static readonly eWORKSHOP_CATEGORY[] Categories =
        [eWORKSHOP_CATEGORY.GEAR, eWORKSHOP_CATEGORY.COSTUME, eWORKSHOP_CATEGORY.ETC, eWORKSHOP_CATEGORY.EVENT];

    /// <summary>The panel with the choice of categories.</summary>
    public SceneObject m_MainPanel;
    public UITabs m_Tabs;
    public SceneObject m_EventMakeTab;

    /// <summary>The event category on the main panel.</summary>
    public SceneObject m_EventCard;
    public Q4Text m_EventMakeLeftTime;
    public Q4Text m_npcTalkText;
    public UI_WorkShopMaking m_MakingPanel;
    public UI_WorkShopMaterial m_MaterialPanel;

    eWORKSHOP_CATEGORY mCurrentCategory;
    CEventInfo? eventInfo;
    SecondTicker clock;

    /// <summary>Lets a player who fetches an ingredient return to the open recipe.</summary>
    public override Metadata Bookmark =>
        new() { { "SHELF", mCurrentCategory }, { "RECIPE", m_MaterialPanel.Object.Active ? m_MaterialPanel.Recipe : null } };

    protected override void OnCreated()
    {
        base.OnCreated();
        (m_MakingPanel.RecipePicked, m_MakingPanel.ShelfOpened) = (OnClickMakingItem, OnShelfOpened);
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.OpenShopkeeper(ShopkeeperModel, eMENU_MODE.WORKSHOP);
        eventInfo = EventManager.Instance.GetCurrentEventInfo(eEVENT_TYPE.WORKSHOP);
        ShowEvent();
        eWORKSHOP_CATEGORY shelf = metadata.Get("SHELF", eWORKSHOP_CATEGORY.NONE);
        OnClickCloseMaking();
        if (shelf == eWORKSHOP_CATEGORY.NONE || shelf == eWORKSHOP_CATEGORY.EVENT && !m_EventMakeTab.Active) return;
        Open(shelf);
        if (metadata?.Get<WorkShopData>("RECIPE") is { } recipe) OnClickMakingItem(recipe);
    }

    void Open(eWORKSHOP_CATEGORY shelf)
    {
        m_Tabs.Current = Array.IndexOf(Categories, UI_WorkShopMaking.IsForGolfers(shelf) ? eWORKSHOP_CATEGORY.COSTUME : shelf);
        m_MakingPanel.Open(shelf);
    }

    /// <summary>Returns to the choice of categories.</summary>
    public void OnClickCloseMaking()
    {
        mCurrentCategory = eWORKSHOP_CATEGORY.NONE;
        m_Tabs.DeselectAll();
        m_MainPanel.Active = true;
        m_MakingPanel.Object.Active = m_MaterialPanel.Object.Active = false;
        ShowNpcTalk(mCurrentCategory, eWORKSHOP_STATE.ENTER);
    }

    /// <summary>Some recipes give a choice, which arrives by mail. Opens it at once.</summary>
    /// <param name="newMails">The new mail.</param>
    public void OfferChoice(List<MAIL_INFO> newMails)
    {
        if (newMails.Find(letter => letter.attachType == (byte)eITEM_TYPE.SELECT_PACKAGE
            && letter.attachId == m_MaterialPanel.Recipe?.resultId) is { } mail)
            UIWindowManager.Instance?.ShowSelectBox(mail);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (eventInfo is not null && clock.HasTicked()) ShowEvent();
    }

    void ShowEvent()
    {
        TimeSpan remainingTime = eventInfo is null ? default : eventInfo.endDate - ServerClock.GetCurrentTime();
        m_EventMakeTab.Active = m_EventCard.Active = remainingTime > TimeSpan.Zero;
        m_EventMakeLeftTime.text = TimeManager.GetRemainTimeString(remainingTime, eTIME_FORMAT.MODE_COMMON);
    }

    void ShowNpcTalk(eWORKSHOP_CATEGORY category, eWORKSHOP_STATE state) => m_npcTalkText.TextKey = Workshop.GetNpcTalk(category, state);

    public void OnClickShelf(int tab) => m_MakingPanel.Open(Categories[tab]);

    /// <summary>The player has chosen on the main panel.</summary>
    public void OnClickMain(int tab) => Open(Categories[tab]);

    /// <summary>The player looks at another shelf.</summary>
    void OnShelfOpened(eWORKSHOP_CATEGORY category)
    {
        mCurrentCategory = category;
        OnClickCloseMaterial();
    }

    public void OnClickMakingItem(WorkShopData recipe)
    {
        if (m_MainPanel.Active) Open(recipe.WorkShopType);
        m_MakingPanel.Object.Active = false;
        m_MaterialPanel.Object.Active = true;
        m_MaterialPanel.Init(recipe);
        ShowNpcTalk(mCurrentCategory, eWORKSHOP_STATE.MAKING);
    }

    public void OnClickCloseMaterial()
    {
        m_MainPanel.Active = false;
        m_MakingPanel.Object.Active = true;
        m_MaterialPanel.Object.Active = false;
        ShowNpcTalk(mCurrentCategory, eWORKSHOP_STATE.ENTER);
    }

    /// <summary>The back button closes the open recipe first, then the shelf, and finally the workshop.</summary>
    public override bool OnTouchBackButton()
    {
        if (m_MaterialPanel.Object.Active) OnClickCloseMaterial();
        else if (m_MakingPanel.Object.Active) OnClickCloseMaking();
        else return true;
        return false;
    }

    /// <param name="result">Null if the item arrives by mail.</param>
    public void CompleteMaking(ITEM_INFO? result)
    {
        m_MakingPanel.Refresh();
        OnClickCloseMaterial();
        if (result is not null) UIWindowManager.Instance?.ShowPopupWorkShopResult(result);
        SetTpGauge();
    }

    /// <summary>Making an item may also have earned points for the campus.</summary>
    static void SetTpGauge()
    {
        if (Campus.AddTeamActivityPoint > 0) Campus.NotifyPointsAdded();
    }
}
