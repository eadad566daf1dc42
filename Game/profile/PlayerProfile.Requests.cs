using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Requests the complete records of players from the server.</content>
public sealed partial class PlayerProfile
{
    /// <summary>Fetches and shows the player's own records.</summary>
    public static void ReqPlayerData() => ReqFriendData(Login.playerID, Login.teamName);

    /// <summary>Fetches and shows the records of any player. If a request fails, the player is told, and no profile opens.</summary>
    public static void ReqFriendData(long friendhubUID, string friendId)
    {
        var view = new ProfileView(friendhubUID, friendId);
        WebManager web = Web;
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Web);
        web.GAME_REQ_COURSERECORD(friendhubUID, friendId, eCHAR_TYPE.ALL, courses => AddRecords(view.Records.courseDic, courses));
        for (eSHOT_RECORD_TYPE type = eSHOT_RECORD_TYPE.PUTT_SUCCESS; type < eSHOT_RECORD_TYPE.MAX; type++)
            web.GAME_REQ_SHOTRECORD(friendhubUID, friendId, (byte)type, view.Records.SetShotCounts);
        web.GAME_REQ_GAME_MODE_RECORD(friendhubUID, friendId, progress => view.Progress = progress);
        foreach (eCHAR_TYPE golfer in GolferRoster.All)
        {
            RequestGolfer(view, golfer);
            web.GAME_REQ_COURSERECORD(friendhubUID, friendId, golfer,
                courses => AddRecords(view.Records.courseCharDic[golfer] = [], courses));
        }
        if (!view.IsOwn)
        {
            web.GAME_REQ_GAMERECORD(Login.playerID, Login.teamName, record => view.OwnRecord = record);
            web.GAME_REQ_COURSERECORD(Login.playerID, Login.teamName, eCHAR_TYPE.ALL,
                courses => AddRecords(view.OwnCourseRecords, courses));
        }
        RequestTotalsAndShow(view, view.IsOwn ? ProfileWindows.ShowMyProfile : ProfileWindows.ShowFrieldProfile);
    }

    /// <summary>Fetches and shows only the outfits and gear of a player's golfers. The player's own profile is always complete.</summary>
    public static void ReqFriendGolfers(long friendhubUID, string friendId)
    {
        if (friendhubUID == Login.playerID)
        {
            ReqPlayerData();
            return;
        }
        var view = new ProfileView(friendhubUID, friendId);
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Web);
        foreach (eCHAR_TYPE golfer in GolferRoster.All) RequestGolfer(view, golfer);
        RequestTotalsAndShow(view, ProfileWindows.ShowFriendProfile);
    }

    /// <summary>
    /// The answers arrive in the order of the requests. The last one opens the window, unless the player has left the scene.
    /// </summary>
    static void RequestTotalsAndShow(ProfileView view, Func<UIWindowManager, ProfileView, UIPopupBase?> show)
    {
        SceneBase? scene = CSceneMgr.Instance.CurrentScene;
        Web.GAME_REQ_CLUB_INFO(view.PlayerId, view.Name, clan => view.Clan = Clans.ConvertClanInfo(clan, insertMap: true));
        Web.GAME_REQ_GAMERECORD(view.PlayerId, view.Name, record =>
        {
            view.Records.playerInfo = record;
            if (CSceneMgr.Instance.CurrentScene != scene || UIWindowManager.Instance is not { } windows) return;
            if (view.Golfers.Count > 0) show(windows, view);
            else windows.ShowInstancePopup("PROFILE_GONE"); // messages and records remain when an account is deleted
        });
    }

    static void AddRecords(Dictionary<int, COURSE_RECORD> records, List<COURSE_RECORD> courses)
    {
        foreach (COURSE_RECORD course in courses) records[course.courseId] = course;
    }

    static void RequestGolfer(ProfileView view, eCHAR_TYPE golfer)
    {
        if (view.IsOwn)
        {
            if (Golfers.GetHaveCharacterSlot(golfer) is null) return;
            view.Golfers[golfer] = ProfileGolfer.CreateOwn(golfer);
        }
        else Web.GAME_REQ_CHAR_INFO_RECORD(view.PlayerId, view.Name, golfer, answer =>
        {
            if (answer is JsonObject { Count: > 0 } golferData)
                view.Golfers[golfer] = ProfileGolfer.FromServer(FriendCharacterProfile.Read(golferData, golfer));
        });
    }
}
