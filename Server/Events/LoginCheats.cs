/*
 * Overwrites the saved login and welcome records directly, so that the ordinary code, such as
 * LoginTracks, then acts on the changed days.
 */
namespace Plumefrolic.Server;

/// <summary>
/// Lets testers change their login days, or restart the welcome event. Only available on a server that was started for testing.
/// </summary>
sealed class LoginCheats(TimeProvider clock)
{
    public void SetLoginDays(Player player, sGAME_REQ_CHEAT_CONTINUE_LOGIN request, sGAME_ANS_CHEAT_CONTINUE_LOGIN answer)
    {
        Account account = player.Account;
        // Needs a golfer with a saved series, as there is no count to change otherwise.
        if (account.All<CONTINUE_LOGIN_CHAR_INFO>()[(long)account.Get<LoginTrackSheet>().Now] is not { } golfer)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
        golfer.bestLoginCount = request.progressNowCharLoginCount;
        account.All<CONTINUE_LOGIN_CHAR_INFO>().Put((long)golfer.charType, golfer);
        // Going back 1 day makes the next reward due; 2 or more make a started series count as
        // broken.
        account.Change<LoginTrackSheet>(sheet => sheet.Last = clock.Now.AddDays(-request.goBackLoginDay));
        (answer.updateCharInfo, answer.updateLoginTime) = (golfer, account.Get<LoginTrackSheet>().Last.DBTIMESTAMP());
    }

    public void RestartWelcome(Player player, sGAME_REQ_CHEAT_USER_CRITERION_TYPE request, sGAME_ANS_CHEAT_USER_CRITERION_TYPE answer)
    {
        // An enum from a request can hold any number.
        if (!Enum.IsDefined(request.criterionType)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        WelcomeMissions.Start(player.Account, request.criterionType, clock.Now);
        // Reads the record that Start has to create first.
        answer.userCriterionInfo = WelcomeMissions.GetInfo(player.Account.All<Welcome>()[0]!);
    }
}
