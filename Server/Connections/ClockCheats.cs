namespace Plumefrolic.Server;

/// <summary>Lets testers change the server's clock for all players. Only available on a server that was started for testing.</summary>
sealed class ClockCheats(TestersClock clock, OnlinePlayers players)
{
    public void Set(Player player, sGAME_REQ_CHEAT_TIME_ADJUST request, sGAME_ANS_CHEAT_TIME_ADJUST answer)
    {
        try
        {
            SetClock(new DateTime(request.wYear, request.wMonth, request.wDay, request.wHour, request.wMinute, request.wSecond,
                DateTimeKind.Utc), requester: player.Account.Key);
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        }
        answer.changeTime = clock.Now.DBTIMESTAMP();
    }

    /// <param name="requester">The player who gets an answer instead of a notice; 0 for nobody.</param>
    public void SetClock(DateTime time, long requester = 0)
    {
        clock.Set(time);
        players.Tell(players.Keys.Where(player => player != requester),
            new sGAME_NOT_CHEAT_TIME_ADJUST { changeTime = clock.Now.DBTIMESTAMP() });
    }
}
