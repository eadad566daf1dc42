using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>All that players have ever done, as the server has summed it up.</content>
public sealed partial class PlayerProfile
{
    /// <summary>Fetches the own records and shows them.</summary>
    public static void ReqPlayerData() => ReqFriendData(Login.playerID, Login.teamName);

    /// <summary>Fetches anybody's records and shows them. If something can't be had, the player is told, and no profile opens.</summary>
    public static void ReqFriendData(long friendhubUID, string friendId)
    {
        var view = new ProfileView(friendhubUID, friendId);
        WebManager web = Web;
        UIWindowManager.Instance?.ShowWaitPopup(Awaited.Web);
        web.GAME_REQ_COURSERECORD(friendhubUID, friendId, eCHAR_TYPE.ALL, courses => Fill(view.Records.courseDic, courses));
        for (eSHOT_RECORD_TYPE type = eSHOT_RECORD_TYPE.PUTT_SUCCESS; type < eSHOT_RECORD_TYPE.MAX; type++)
            web.GAME_REQ_SHOTRECORD(friendhubUID, friendId, (byte)type, view.Records.Take);
        web.GAME_REQ_GAME_MODE_RECORD(friendhubUID, friendId, progress => view.Progress = progress);
        foreach (eCHAR_TYPE golfer in GolferRoster.All)
        {
            AskForGolfer(view, golfer);
            web.GAME_REQ_COURSERECORD(friendhubUID, friendId, golfer, courses => Fill(view.Records.courseCharDic[golfer] = [], courses));
        }
        if (!view.IsOwn)
        {
            web.GAME_REQ_GAMERECORD(Login.playerID, Login.teamName, own => view.Own = own);
            web.GAME_REQ_COURSERECORD(Login.playerID, Login.teamName, eCHAR_TYPE.ALL, courses => Fill(view.OwnCourses, courses));
        }
        Finish(view, view.IsOwn ? ProfileWindows.ShowMyProfile : ProfileWindows.ShowFrieldProfile);
    }

    /// <summary>
    /// Fetches only what somebody's golfers wear and play with, and shows it. The player's own profile always tells everything.
    /// </summary>
    public static void ReqFriendGolfers(long friendhubUID, string friendId)
    {
        if (friendhubUID == Login.playerID)
        {
            ReqPlayerData();
            return;
        }
        var view = new ProfileView(friendhubUID, friendId);
        UIWindowManager.Instance?.ShowWaitPopup(Awaited.Web);
        foreach (eCHAR_TYPE golfer in GolferRoster.All) AskForGolfer(view, golfer);
        Finish(view, ProfileWindows.ShowFriendProfile);
    }

    /// <summary>
    /// Answers come in the order of the questions: the last one opens the window, unless the player is somewhere else by then.
    /// </summary>
    static void Finish(ProfileView view, Func<UIWindowManager, ProfileView, UIPopupBase?> show)
    {
        SceneBase? scene = CSceneMgr.Instance.CurrentScene;
        Web.GAME_REQ_CLUB_INFO(view.Player, view.Name, clan => view.Clan = Clans.ConvertClanInfo(clan, insertMap: true));
        Web.GAME_REQ_GAMERECORD(view.Player, view.Name, total =>
        {
            view.Records.playerInfo = total;
            if (CSceneMgr.Instance.CurrentScene != scene || UIWindowManager.Instance is not { } windows) return;
            if (view.Golfers.Count > 0) show(windows, view);
            else windows.ShowInstancePopup("PROFILE_GONE"); // his words and records outlast an account
        });
    }

    static void Fill(Dictionary<int, COURSE_RECORD> into, List<COURSE_RECORD> courses)
    {
        foreach (COURSE_RECORD course in courses) into[course.courseId] = course;
    }

    static void AskForGolfer(ProfileView view, eCHAR_TYPE golfer)
    {
        if (view.IsOwn)
        {
            if (Golfers.GetHaveCharacterSlot(golfer) is null) return;
            view.Golfers[golfer] = ProfileGolfer.OfOwn(golfer);
        }
        else Web.GAME_REQ_CHAR_INFO_RECORD(view.Player, view.Name, golfer, answer =>
        {
            if (answer is JsonObject { Count: > 0 } told)
                view.Golfers[golfer] = ProfileGolfer.Of(FriendCharacterProfile.Read(told, golfer));
        });
    }
}
