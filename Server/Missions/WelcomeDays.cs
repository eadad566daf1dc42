namespace Plumefrolic.Server;

/// <summary>The daily rewards for new players, and for those who have returned after a long time.</summary>
sealed class WelcomeDays(Mailbox mails, TimeProvider clock)
{
    readonly Dictionary<(eUSER_CRITERION_TYPE Kind, int Day), Payment> prizes = TableRow.Read("DAILYLOGIN_USER_CRITERION_REWARD_TABLE")
        .Where(static row => row.Int("CRITERION_GROUP") == WelcomeMissions.Group)
        .ToDictionary(static row => ((eUSER_CRITERION_TYPE)row.Int("EVENT_ID"), row.Int("DAY_COUNT")),
            static row => Prices.Reward(row, "REWARD_COUNT"));

    public void TakeReward(Player player, sGAME_REQ_USER_CRITERION_LOGIN request, sGAME_ANS_USER_CRITERION_LOGIN answer)
    {
        if (player.Account.All<Welcome>()[0] is not { } welcome || clock.Now >= welcome.End
            || !prizes.TryGetValue((welcome.Kind, welcome.Days + 1), out Payment prize))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_CRITERION_PERIOD_PASSED);
        welcome.MarkClaimed(clock.Now);
        welcome.Days++;
        player.Account.All<Welcome>().Put(0, welcome);
        mails.Post(player, welcome.Kind == eUSER_CRITERION_TYPE.NEW ? eMAIL_CONTENT_ID.MAIL_CONTENT_NEW_USER_LOGIN_REWARD
            : eMAIL_CONTENT_ID.MAIL_CONTENT_RETURN_USER_LOGIN_REWARD, prize);
        answer.userCriterionDailyLoginInfo = welcome.ToClientInfo(clock.Now);
    }
}
