namespace Plumefrolic;

/// <content>The way back through the menus.</content>
public sealed partial class UIWindowManager
{
    readonly Stack<eMENU_MODE> menuStack = [];

    /// <summary>The state in which the player has left each menu.</summary>
    readonly Dictionary<eMENU_MODE, Metadata?> bookmarks = [];

    /// <summary>The menu that the lobby opens next time, instead of the last one on the player's path; DEFAULT for none.</summary>
    public eMENU_MODE MenuOverwrite { get; set; } = eMENU_MODE.DEFAULT;

    /// <summary>The parameters for the menu that the lobby opens after a round.</summary>
    public Metadata? mConditionalEnterMenuMetadata { get; set; }

    /// <summary>The menu before the current one.</summary>
    public eMENU_MODE PreviousMenuMode
    {
        get
        {
            bool isCurrentOnTop = CurrentMenuInfo is not null && menuStack.TryPeek(out eMENU_MODE top) && top == CurrentMenu;
            return menuStack.Skip(isCurrentOnTop ? 1 : 0).FirstOrDefault(eMENU_MODE.LOBBY);
        }
    }

    /// <summary>The destination of the back button; DEFAULT for none. A menu that isn't in the table leads to the previous one.</summary>
    public eMENU_MODE UpperMenuMode =>
        CurrentMenuInfo is null ? eMENU_MODE.DEFAULT
            : MenuTables.Instance.Topbars.Find(row => row.menuMode == CurrentMenu) is { } bar ? bar.BACK_MENU
            : CSceneMgr.Instance.CurrentScene is SceneDemo ? eMENU_MODE.BEFORE_PAGE : eMENU_MODE.DEFAULT;

    /// <summary>The menu that the back button actually opens.</summary>
    public eMENU_MODE BackButtonMenu =>
        UpperMenuMode == eMENU_MODE.BEFORE_PAGE ? GetTargetMenu(CurrentMenu, PreviousMenuMode) : UpperMenuMode;

    public void PreviousMenu(Metadata? metadata) => ChangeMenu(PreviousMenuMode, metadata, isPrevious: true);

    public void UpperMenu(Metadata? previousMenuMetadata)
    {
        eMENU_MODE upperMenu = UpperMenuMode;
        if (upperMenu != eMENU_MODE.DEFAULT) ChangeMenu(BackButtonMenu, previousMenuMetadata, isPrevious: true);
    }

    /// <returns>False for a menu that isn't on the player's path.</returns>
    bool RemoveMenusAfter(eMENU_MODE menu)
    {
        if (!menuStack.Contains(menu)) return false;
        while (menuStack.Peek() != menu) menuStack.Pop();
        return true;
    }

    static eMENU_MODE GetTargetMenu(eMENU_MODE curMenu, eMENU_MODE previousMenu) =>
        MenuTables.Instance.BackButtonExceptions.Find(row => row.startMode == curMenu && row.targetMode == previousMenu)?.resultMenu
        ?? previousMenu;

    /// <summary>Called when the lobby starts, to open the requested menu instead of the last one on the player's path.</summary>
    public void CheckDisposableMenu()
    {
        if (MenuOverwrite == eMENU_MODE.DEFAULT) return;
        menuStack.Clear();
        menuStack.Push(MenuOverwrite);
        MenuOverwrite = eMENU_MODE.DEFAULT;
    }

    /// <summary>Makes the lobby open the menu in which the round was started.</summary>
    public void SetMenuStackForGameMode(eGAME_RULE gameRule, eNETWORK_TYPE networkType, eSINGLE_GAME_MODE singleGameMode,
        eMULTI_GAME_MODE multiGameMode, bool isGameTipMode, bool isFriendlyMatch, bool isEventModeLobby)
    {
        menuStack.Clear();
        eMENU_MODE start = networkType switch
        {
            eNETWORK_TYPE.SINGLE when singleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT && isEventModeLobby => eMENU_MODE.LOBBY,
            eNETWORK_TYPE.SINGLE when isGameTipMode => eMENU_MODE.TUTORIAL_TIP_MODE,
            eNETWORK_TYPE.SINGLE => GetStartMenu(singleGameMode),
            eNETWORK_TYPE.MULTI => GetStartMenu(gameRule, multiGameMode, isFriendlyMatch),
            _ => eMENU_MODE.DEFAULT,
        };
        if (start != eMENU_MODE.DEFAULT) menuStack.Push(start);
    }

    static eMENU_MODE GetStartMenu(eSINGLE_GAME_MODE mode) => mode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING => eMENU_MODE.TRAINING_MODE,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY => eMENU_MODE.STORY_MODE_CHAPTER_INFO,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_REPLAY => eMENU_MODE.TOUR_MODE,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH => eMENU_MODE.MATCH_MODE,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME => eMENU_MODE.MINIGAME_MODE,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => eMENU_MODE.TOUR_OPEN_INVITATIONAL,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE => LeagueMenuRoute.SeasonMenu,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => Fairs.GetStageMenuMode(),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => eMENU_MODE.TRIMODE_STAGE_MAIN,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => eMENU_MODE.LEARNING_MODE_MAIN,
        _ => eMENU_MODE.DEFAULT,
    };

    static eMENU_MODE GetStartMenu(eGAME_RULE rule, eMULTI_GAME_MODE mode, bool isFriendlyMatch)
    {
        bool isObserver = Room.IsObserverMode;
        return rule switch
        {
            eGAME_RULE.MATCH when !isFriendlyMatch && !isObserver => eMENU_MODE.MATCH_MODE,
            eGAME_RULE.SWITCH_MATCH when !isObserver => eMENU_MODE.MATCH_SWITCH_MODE,
            // friends can also watch
            eGAME_RULE.MULTI_STROKE when mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB && Clans.HasMyClan() => eMENU_MODE.CLAN,
            eGAME_RULE.MULTI_STROKE when mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY && !isObserver =>
                eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM,
            _ => eMENU_MODE.DEFAULT,
        };
    }
}
