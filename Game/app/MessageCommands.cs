using System.Globalization;

namespace Plumefrolic;

/// <summary>Commands that the event bus executes itself, so that buttons in templates can start and end rounds without code.</summary>
static class MessageCommands
{
    static readonly Dictionary<string, Action<MessageParam[]>> Commands = new()
    {
        ["ToMainMenu"] = static _ => CEngine.Instance?.EndGame(),
        ["ToEndGame"] = static parameters => EndGame(playsAgain: bool.TryParse(GetText(parameters), out bool playAgain) && playAgain),
        ["GotoDemo"] = static _ => CEngine.Instance?.EndGame(),
        ["GotoStoryMode"] = GoToStory,
        ["GotoFirst"] = static _ => CEngine.Instance?.StartGuestPlay(eCHAR_TYPE.D01, Terrain.mCurStage.mID, startinghole: 1),
        ["SetGuestPlayStartingHole"] = static parameters => startingHole = (byte)Math.Max(GetNumber(parameters), 1),
        ["StartGuestPlay"] = static parameters =>
            CEngine.Instance?.StartGuestPlay(Golfers.m_leaderCharacter, GetNumber(parameters), startingHole),
        ["StartActPlay"] = static parameters => CEngine.Instance?.StartActPlay(GetNumber(parameters)),
        ["EndDrama"] = static _ => CInGameDramaStarter.Instance?.EndDrama(),
        ["LoadScene"] = static parameters => CSceneMgr.Instance.LoadScene(GetText(parameters)),
        ["ShowPopup"] = static parameters => UIWindowManager.Instance?.ShowMessagePopup(GetText(parameters)),
        ["StartMatch"] = static _ => Network.Send(new sGAME_REQ_ROOM_START()),
        ["LeaveRoom"] = static _ => Network.Send(new sGAME_REQ_ROOM_LEAVE()),
        ["ResetFashion"] = static _ => UIWindowManager.Instance?.CurrentMenuBase?.Object.GetInChildren<UI_Costume>()?.OnClickResetFashion(),
        ["ChangeMenu"] = static parameters => MenuRoutes.Enter(MenuChange.Read(parameters)),
        ["GoToLogout"] = static _ => Vexa.Instance?.Logout(),
        ["GoToProfile"] = static _ => ShowProfile(),
        ["GoToFriend"] = static _ => MenuRoutes.Enter(new MenuChange(eMENU_MODE.FRIEND)),
        ["ClubWindowButton"] = static parameters => SelectClub((int)GetNumber(parameters) - 1),
        ["SkillWindowButton"] = static parameters => SelectSkill(GetText(parameters)),
        ["ShotButtonLock"] = static parameters => OverrideShotButton(() => ShowLesson(GetText(parameters))),
        ["ShotButtonUnLock"] = static _ => OverrideShotButton(null),
    };

    static byte startingHole = 1;

    public static bool Has(string id) => Commands.ContainsKey(id);

    /// <summary>An id that is no command does nothing.</summary>
    public static void Run(string id, MessageParam[] parameters)
    {
        if (Commands.TryGetValue(id, out Action<MessageParam[]>? command)) command(parameters);
    }

    static string GetText(MessageParam[] parameters) => parameters.Length > 0 ? parameters[0].m_ParamText : "";

    /// <summary>0 if the parameter isn't a number.</summary>
    static uint GetNumber(MessageParam[] parameters) =>
        uint.TryParse(GetText(parameters), NumberStyles.None, CultureInfo.InvariantCulture, out uint number) ? number : 0;

    /// <summary>Only a daily task can be played again immediately.</summary>
    static void EndGame(bool playsAgain)
    {
        if (playsAgain && Room.IsSingleLeaguePlayQuest) PlayQuests.Restart();
        else CEngine.Instance?.EndGame();
    }

    /// <summary>Leaves a round for the story. A button that names an act also leads to its chapter.</summary>
    static void GoToStory(MessageParam[] parameters)
    {
        if (parameters.Length > 0) Story.ChosenAct = Story.GetActAt((int)GetNumber(parameters));
        if (!CSceneMgr.Instance.IsSceneDemo()) CEngine.Instance?.EndGame();
        else if (parameters.Length > 0) MenuRoutes.Enter(new MenuChange(eMENU_MODE.STORY_MODE_CHAPTER_INFO));
    }

    static void SelectClub(int club)
    {
        if (club >= 0) CPlayerManager.CurPlayerInstance()?.SetClub((eCLUB_TYPE)club);
    }

    static void SelectSkill(string name)
    {
        if (!Enum.TryParse(name, out SKILL skill) || CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        golfer.SetSkill(skill, observeshot: false);
        Quests.CheckProgressUseSkill();
    }

    /// <summary>Guests have no records, so their name plate leads to the login.</summary>
    static void ShowProfile()
    {
        if (Login.teamName != "") PlayerProfile.ReqPlayerData();
        else SceneLogin.FadeToLogin();
    }

    static void OverrideShotButton(Action? action)
    {
        if (UIWindowManager.Instance?.InGame?.GetGameUI<UIShotButton>() is { } button) button.OverrideShotButtonAction = action;
    }

    /// <summary>Tells the player what to do in a lesson before the shot.</summary>
    static void ShowLesson(string key)
    {
        if (key.Length > 0)
            UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("STOTYMODE_TEXT_034", CTextData.GetText(key)));
    }
}
