namespace Plumefrolic;

/// <content>All that the player has ever done, as the server has summed it up.</content>
public sealed partial class PlayerProfile
{
    /// <summary>Fetches the own records and shows them.</summary>
    public static void ReqPlayerData()
    {
        (long player, string team, WebManager web) = (LoginData.Instance.playerID, LoginData.Instance.teamName, WebManager.Instance);
        var records = new Profile();
        web.GAME_REQ_COURSERECORD(player, team, eCHAR_TYPE.ALL, courses =>
        {
            foreach (COURSE_RECORD course in courses) records.courseDic[course.courseId] = course;
        });
        web.GAME_REQ_SHOTRECORD(player, team, (byte)eSHOT_RECORD_TYPE.PUTT_SUCCESS, putts => records.puttData.puttSuccess = putts.shotCnt);
        web.GAME_REQ_SHOTRECORD(player, team, (byte)eSHOT_RECORD_TYPE.PUTT_TOTAL, putts => records.puttData.puttAllCnt = putts.shotCnt);
        web.GAME_REQ_GAMERECORD(player, team, total =>
        {
            records.playerInfo = total;
            UIWindowManager.Instance?.ShowMyProfile(records);
        });
    }
}
