/*
 * Sends the campus requests and applies the server's answers to Campus. Starting and finishing
 * work span two methods: the request stores what was asked in Campus, and the answer's handler
 * takes it from there, because it needs more than the answer's fields that it reads. Campus has
 * room for one pending start and one pending finish, so a second request before the answer
 * overwrites the first.
 */
namespace Plumefrolic;

/// <content>The campus: places and jobs that open, golfers who go to work and come back.</content>
public sealed partial class CNetwork
{
    void OnGameAnsCampusInfo(sGAME_ANS_CAMPUS_INFO msg)
    {
        if (Accept(msg)) Campus.SetServerCampusInfo(msg.campusInfo);
    }

    /// <summary>
    /// Neither this handler nor the next one marks anything as open; OpenPlace and
    /// SetOpenedActivityId do that and aren't called here.
    /// </summary>
    void OnGameAnsCampusPlaceOpen(sGAME_ANS_CAMPUS_OPEN_PLACE msg) => Accept(msg);

    void OnGameAnsCampusActivityOpen(sGAME_ANS_CAMPUS_OPEN_ACTIVITY msg) => Accept(msg);

    public SentRequest GAME_REQ_CAMPUS_OPEN_PLACE(eCAMPUS_PLACE place) => Send(new sGAME_REQ_CAMPUS_OPEN_PLACE { placeId = place });

    public SentRequest GAME_REQ_CAMPUS_OPEN_ACTIVITY(eCAMPUS_PLACE place, int activity) =>
        Send(new sGAME_REQ_CAMPUS_OPEN_ACTIVITY { placeId = place, openActivityId = (short)activity });

    public SentRequest GAME_REQ_CAMPUS_ACTIVITY_START(CAMPUS_ACTIVITY_INFO activityInfo)
    {
        // Kept for the handler, which takes only the start time from the answer and the job, grade
        // and golfers from here.
        Campus.CurrentReqActivityInfo = activityInfo;
        return Send(new sGAME_REQ_CAMPUS_ACTIVITY_START
        {
            placeId = activityInfo.placeId, activityId = activityInfo.activityId, activityGrade = activityInfo.activityGrade,
            activityChars = [.. activityInfo.activityCharInfo.Select(static helper => helper.character)],
        });
    }

    void OnGameAnsCampusActivityStart(sGAME_ANS_CAMPUS_ACTIVITY_START msg)
    {
        CAMPUS_ACTIVITY_INFO? activityInfo = Campus.CurrentReqActivityInfo;
        // Cleared before the check, so that a refused request leaves nothing behind for a later
        // answer.
        Campus.CurrentReqActivityInfo = null;
        if (!Accept(msg) || activityInfo is null) return;
        activityInfo.activityStartTime = msg.activityStartTime;
        Campus.ReplaceServerActivityInfo(activityInfo);
    }

    /// <param name="isCancel">Whether the golfers are called back early, without a reward.</param>
    public SentRequest GAME_REQ_CAMPUS_ACTIVITY_FINISH(eCAMPUS_PLACE place, bool isCancel)
    {
        Campus.CurrentReqRewardPlaceType = place;
        return Send(new sGAME_REQ_CAMPUS_ACTIVITY_FINISH { placeId = place, isCancle = isCancel });
    }

    void OnGameAnsCampusActivityFinish(sGAME_ANS_CAMPUS_ACTIVITY_FINISH msg)
    {
        // Read before the reset on the next line, which also happens if the answer is refused.
        eCAMPUS_PLACE place = Campus.CurrentReqRewardPlaceType;
        Campus.CurrentReqRewardPlaceType = eCAMPUS_PLACE.NONE;
        if (!Accept(msg)) return;
        Campus.CurrentTeamActivityPoint = msg.teamActivityPoint;
        // Looked up before EndActivity, since the lookup considers only places with work in
        // progress. Without rewards it stays null, and no reward window appears.
        TeamActivityReward? reward = msg.rewards.Count > 0 ? Campus.GetOnGoingTeamActivityRewardData(place) : null;
        Items.setServerRewardInfo(msg.rewards, isMoneyEffect: false);
        Campus.EndActivity(place);
        if (reward is not null) UIWindowManager.Instance?.ShowPopupTeamActivityPerfectReward(reward, msg.rewards);
    }

    void OnGameAnsCheatSetCampusCoin(sGAME_ANS_CHEAT_SET_CAMPUS_COIN msg)
    {
        if (!Accept(msg)) return;
        Campus.CurrentTeamActivityPoint = msg.campusCoin;
        Campus.NotifyPointsAdded();
    }

    public SentRequest GAME_REQ_CAMPUS_COIN_REWARD() => Send(new sGAME_REQ_CAMPUS_COIN_REWARD());

    void OnGameAnsCampusCoinReward(sGAME_ANS_CAMPUS_COIN_REWARD msg)
    {
        if (!Accept(msg)) return;
        Campus.CurrentTeamActivityPoint = msg.teamActivityPoint;
        Items.setServerRewardInfo(msg.TPrewards, isMoneyEffect: false);
        // Uses the window for opened boxes, with the items just added above as its prizes.
        UIWindowManager.Instance?.ShowGachaBoxResult(new BoxPrizes("box-team", msg.TPrewards));
    }
}
