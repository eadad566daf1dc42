namespace Plumefrolic;

/// <content>Parts with their own templates, on other layers or for certain modes.</content>
public sealed partial class UIInGame
{
    /// <summary>The row of buttons at the left.</summary>
    public UIRect m_HandRow;

    readonly List<SceneObject> ownParts = [];

    /// <summary>The result of the round, prepared in advance.</summary>
    public UIRoundResultBase? UiRoundResultGroup { get; private set; }

    /// <summary>Shown by the game rule after a hole; null if the rule has nothing to show.</summary>
    public UIGameRuleBase? UiGameRuleBase { get; private set; }

    /// <summary>The opening and ending of a lesson.</summary>
    public UIGameModeDirectionBase? UiGameModeDirection { get; private set; }

    /// <summary>In modes where many players compete for the best score, the ranking is shown at the start of each hole.</summary>
    public static bool HasLeaderBoard => RoomManager.Instance is { IsSingleLeagueStrokeGame: true } or { IsMultiStrokeRule: true };

    static bool HasOtherPlayers => RoomManager.Instance is { IsVersusRule: true };

    static string NameCardsTemplate => RoomManager.Instance switch
    {
        { m_GameRuleType: eGAME_RULE.SWITCH_MATCH } => "UI_NameCardGroupSwitch",
        { IsMatchRule: true } => "UI_NameCardMatch",
        { IsClanWarMatchMode: true } or { IsMultiFriendlyMatchGame: true } => "UI_NameCardMulti",
        { IsBuiltInTutorialMode: true } => "UI_NameCard_BuiltIn",
        { m_GameRuleType: eGAME_RULE.STROKE_TEAM } => "UI_NameCardTeam",
        { IsNearPinGame: true } => "UI_NameCardMiniGame",
        { IsCutOutGame: true } => "UI_NameCardCutOut",
        _ => "UI_NameCardSingle",
    };

    /// <summary>Null for a lesson, which shows its own result.</summary>
    static string? UIResultPrefabName => RoomManager.Instance switch
    {
        { m_GameRuleType: eGAME_RULE.SWITCH_MATCH } => "UI_RoundResultSwitch",
        { IsMatchRule: true } or { IsClanWarMatchMode: true } or { IsMultiFriendlyMatchGame: true } => "UI_RoundResult_MATCH",
        { IsSingleLeagueGame: true, IsNearPinGame: false } => "UI_RoundResult_MATCH",
        { IsSingleGameLearningMode: true } => null,
        _ => "UI_RoundResultSingle",
    };

    void LoadGameUIs()
    {
        UIRect menu = Windows.GetRoot(EnumUIWindowType.menu);
        UIRect overlay = Windows.GetRoot(EnumUIWindowType.inGameOverlay);
        AddPart(menu, "UI_InGameHoleStart_NEW");
        if (HasLeaderBoard) AddPart(menu, "UI_InGame_SINGLE_LeaderBoard");
        if (Room.IsMatchRule) AddPart(menu, "UI_InGame_VS");
        AddPart(menu, "UI_InGamePlayerTurn");
        AddPart(menu, "UI_PlayerHSplit");
        AddPart(overlay, "UI_Ingame_Show");
        CurrentUINameCardGroup = AddPart(Rect, NameCardsTemplate)?.Get<UINameCardGroupBase>();
        CurrentUINameCardGroup?.Init();
        // The caddie's speech bubble covers the cards.
        CurrentUINameCardGroup?.Transform.SiblingIndex = Object.GetInChildren<UIPetInfo>(includeHidden: true)!.Transform.SiblingIndex;
        m_HandRow.MoveToFront(); // emoticons open above the cards
        if (Room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH) AddPart(overlay, "UI_InGame_Switch");
        if (HasOtherPlayers) AddPart(m_HandRow, "UI_Emoticon_WATCH");
        if (Room.IsMatchRule) AddPart(menu, "UI_HoleResultInfoMatch");
        UiRoundResultGroup =
            (UIResultPrefabName is { } result ? AddPart(menu, result)
                : AddOwnPart(Windows.ShowLearningResult()?.Object))?.Get<UIRoundResultBase>();
        if (Room.IsCutOutGame) UiGameRuleBase = AddPart(menu, "UI_InGame_GameRuleHoleCut")?.Get<UIGameRuleBase>();
        if (Room.IsSingleGameLearningMode) UiGameModeDirection = AddPart(menu, "UI_FamilyDirection")?.Get<UIGameModeDirectionBase>();
    }

    SceneObject? AddPart(UIRect parent, string name) =>
        AddOwnPart(CEngine.ShowPrefabUI(parent, name, PathData.UI_PREFAB_PATH, setactive: true));

    SceneObject? AddOwnPart(SceneObject? newObject)
    {
        if (newObject is not null && !ownParts.Contains(newObject)) ownParts.Add(newObject);
        return newObject;
    }

    /// <summary>Destroys the parts on other layers together with the HUD.</summary>
    protected override void OnDestroyed()
    {
        foreach (SceneObject part in ownParts) part.Destroy();
        base.OnDestroyed();
    }
}
