namespace Plumefrolic.Server;

/// <summary>The campus. So far it only counts points.</summary>
sealed class Campus
{
    public void Tell(Player player, sGAME_REQ_CAMPUS_INFO request, sGAME_ANS_CAMPUS_INFO answer) => answer.campusInfo = player.Account.The<CAMPUS_INFO>();

    /// <returns>How many there are now.</returns>
    public static int AddPoints(Account account, int points)
    {
        account.Change<CAMPUS_INFO>(campus => campus.teamActivityPoint += points);
        return account.The<CAMPUS_INFO>().teamActivityPoint;
    }
}
