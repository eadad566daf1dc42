namespace Plumefrolic.Server;

/// <summary>Lets testers wait for nothing: they set the server's clock, for everybody. Only a server that was started for them has it.</summary>
sealed class ClockCheats(TestersClock clock, OnlinePlayers players)
{
    public void Set(Player player, sGAME_REQ_CHEAT_TIME_ADJUST request, sGAME_ANS_CHEAT_TIME_ADJUST answer)
    {
        try
        {
            clock.Set(new DateTime(request.wYear, request.wMonth, request.wDay, request.wHour, request.wMinute, request.wSecond, DateTimeKind.Utc));
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        }
        answer.changeTime = clock.Now.DBTIMESTAMP();
        players.Tell(players.Present.Where(other => other != player.Account.Key), new sGAME_NOT_CHEAT_TIME_ADJUST { changeTime = answer.changeTime });
    }
}
