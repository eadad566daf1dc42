/*
 * Sends the login prize requests and copies the server's answers into DailyRewards, for daily
 * logins and the welcome week, or into LoginStreak, for consecutive days with a golfer. Most
 * handlers store data only if Accept lets the answer through. A claim doesn't change the counts
 * when it is sent; they change when the answer arrives.
 */
namespace Plumefrolic;

/// <content>Prizes for logging in every day.</content>
public sealed partial class CNetwork
{
    /// <summary>Requests today's prizes. The server does its own counting; the numbers only tell it what the player sees.</summary>
    public SentRequest GAME_REQ_DAILY_LOGIN_COMPLETE() => Send(new sGAME_REQ_DAILY_LOGIN_COMPLETE
    {
        dailyLoginType =
            (byte)(DailyRewards.EventLoginCount < DailyRewards.GetEvent().Count ? eDAILY_LOGIN_TYPE.EVENT : eDAILY_LOGIN_TYPE.DAILY),
        dailyLoginCount = (byte)(DailyRewards.LoginCount + 1),
        dailyLoginEventCount = (byte)Math.Min(DailyRewards.EventLoginCount + 1, SIZE_DEFINE.MAX_DAILY_LOGIN_EVENT_REWARD_DAY),
    });

    void OnGameAnsDailyLoginInfo(sGAME_ANS_DAILY_LOGIN_INFO msg)
    {
        if (Accept(msg))
            DailyRewards.SetServerInfo(msg.dailyLoginCount, msg.dailyLoginEventCount, TimeManager.SetTime(msg.lastDailyLoginTime));
    }

    void OnGameAnsDailyLoginComplete(sGAME_ANS_DAILY_LOGIN_COMPLETE msg)
    {
        if (Accept(msg))
            DailyRewards.SetServerInfo(msg.dailyLoginCount, msg.dailyLoginEventCount, TimeManager.SetTime(msg.lastDailyLoginTime));
    }

    public SentRequest GAME_REQ_USER_CRITERION_LOGIN() => Send(new sGAME_REQ_USER_CRITERION_LOGIN());

    /// <summary>Ignores errors, because the welcome week may have ended in the meantime.</summary>
    void OnGameAnsUserCriterionLogin(sGAME_ANS_USER_CRITERION_LOGIN msg)
    {
        if (msg.err == 0) DailyRewards.SetCareInfo(msg.userCriterionDailyLoginInfo);
    }

    /// <summary>Fetches the missions for the new kind of player.</summary>
    void OnGameAnsCheatUserCriterionType(sGAME_ANS_CHEAT_USER_CRITERION_TYPE msg)
    {
        if (Accept(msg)) RequestAgain(eSERVER_GAME_REQ.GAME_REQ_USER_CRITERION_INFO);
    }

    public SentRequest GAME_REQ_CONTINUE_LOGIN_CHANGE(eCHAR_TYPE charType) =>
        Send(new sGAME_REQ_CONTINUE_LOGIN_CHANGE { charType = charType });

    /// <summary>
    /// The day is sent as a byte, so it must lie between 0 and 255. The prize window passes
    /// CurrentDay, the day being claimed, not the last one received.
    /// </summary>
    public SentRequest GAME_REQ_CONTINUE_LOGIN_COMPLETE(eCHAR_TYPE charType, int loginCount) =>
        Send(new sGAME_REQ_CONTINUE_LOGIN_COMPLETE { charType = charType, loginCount = (byte)loginCount });

    void OnGameAnsContinueLoginInfo(sGAME_ANS_CONTINUE_LOGIN_INFO msg)
    {
        if (Accept(msg))
            LoginStreak.SetContinueLoginEventInfoFromServer(msg.userInfo, msg.charInfos, TimeManager.SetTime(msg.lastLoginTime));
    }

    void OnGameAnsContinueLoginChange(sGAME_ANS_CONTINUE_LOGIN_CHANGE msg)
    {
        // Choosing a golfer takes no prize, so there is no new time to store. LoginStreak ignores
        // DateTime.MinValue and keeps the time of the last prize.
        if (Accept(msg)) LoginStreak.SetContinueLoginEventInfoFromServer(msg.userInfo, [msg.charInfo], DateTime.MinValue);
    }

    void OnGameAnsContinueLoginComplete(sGAME_ANS_CONTINUE_LOGIN_COMPLETE msg)
    {
        if (Accept(msg))
            LoginStreak.SetContinueLoginEventInfoFromServer(msg.userInfo, [msg.charInfo], TimeManager.SetTime(msg.lastLoginTime));
    }

    /// <summary>If the server refuses because no day was missed by its clock, the game fetches the current state.</summary>
    void OnGameAnsContinueLoginSplice(sGAME_ANS_CONTINUE_LOGIN_SPLICE msg)
    {
        if (!Accept(msg))
        {
            RequestAgain(eSERVER_GAME_REQ.GAME_REQ_CONTINUE_LOGIN_INFO);
            return;
        }
        // The answer holds the amount paid, not the new balance, so it is subtracted from the
        // balance the game knows.
        Account.SetMoney(eITEM_TYPE.CASH, Account.GetMoneyByType(eITEM_TYPE.CASH, -1) - (uint)msg.payCashCount);
        // Null and the empty list keep the golfer and the days taken; only the time moves. Say day
        // 4 was taken three days ago: CurrentDay is 7 and the streak is cut. If the new time is
        // one day ago, CurrentDay becomes 5 and that day's prize can be taken.
        LoginStreak.SetContinueLoginEventInfoFromServer(null, [], TimeManager.SetTime(msg.lastLoginTime));
    }

    void OnGameAnsCheatContinueLogin(sGAME_ANS_CHEAT_CONTINUE_LOGIN msg)
    {
        // The golfer being counted stays the same, as the user info is null. The number of days
        // taken changes only if the golfer in the message is in progress.
        if (Accept(msg))
            LoginStreak.SetContinueLoginEventInfoFromServer(null, [msg.updateCharInfo], TimeManager.SetTime(msg.updateLoginTime));
    }
}
