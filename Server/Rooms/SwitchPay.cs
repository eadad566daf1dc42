namespace Plumefrolic.Server;

/// <summary>
/// Pays switch matches. Only victories earn experience, and each ball holed under par earns keys for the player who holed it. Switch
/// matches have their own ladder points.
/// </summary>
sealed class SwitchPay
{
    static readonly int ExpPerWin = TableRow.Read("SWITCH_MATCH_RULE_TABLE")[0].Int("WIN_EXP");

    readonly Levels levels;
    readonly Perks perks;
    readonly TimeProvider clock;

    public SwitchPay(Rooms rooms, Accounts accounts, Levels levels, Perks perks, TimeProvider clock)
    {
        (this.levels, this.perks, this.clock) = (levels, perks, clock);
        rooms.RoundFinished += (room, results) =>
        {
            if (room.Mode != eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH) return;
            long[] holedUnderPar = [.. room.Members.SelectMany(static member => member.PlayedHoles)
                .Where(static hole => hole.Play.IsHoled && hole.Play.Strokes < hole.Hole.Par).Select(static hole => hole.Play.HoledBy)];
            foreach (RoundResult result in results.Where(static result => result.Result != eRESULT.NOTPLAY))
            {
                int underPar = holedUnderPar.Count(player => player == result.Player);
                _ = Task.Run(() => accounts.Pay(result.Player, player => Pay(player, result, underPar)));
            }
        };
    }

    void Pay(Player player, RoundResult result, int underPar)
    {
        Account account = player.Account;
        MatchStanding standing = account.Get<MatchStanding>();
        sCACHE_MATCH_INFO info = standing.Info;
        info.switchMatchLastPlayTime = clock.Now.DBTIMESTAMP();
        info.switchMatchLp = (ushort)Math.Clamp(info.switchMatchLp + MatchRules.PointsChangeFor(result.Result), 0, ushort.MaxValue);
        if (!result.HasGivenUp) account.ReportDeed(eMISSION_TYPE.SWITCH_MATCH, eMISSION_SUBTYPE.PLAY);
        if (result.Result == eRESULT.LOSE) info.switchMatchWinningStreak = 0;
        if (result.Result == eRESULT.WINNER)
        {
            info.switchMatchTotalWin++;
            info.switchMatchBestWinningStreak = Math.Max(info.switchMatchBestWinningStreak, ++info.switchMatchWinningStreak);
            account.ReportDeed(eMISSION_TYPE.SWITCH_MATCH, eMISSION_SUBTYPE.WIN);
            levels.AddExp(player, [result.Golfer], ExpPerWin + ExpPerWin * perks.Of(account, [result.Golfer]).ExpPercent / 100);
        }
        account.All<MatchStanding>().Put(0, standing);
        player.Tell(new sGAME_NOT_SWITCH_MATCH_INFO_UPDATE { matchInfo = info, remainGold = account.Money(eITEM_TYPE.GOLD) });
        if (underPar > 0)
            player.Tell(
                new sGAME_NOT_MATCH_MODE_REWARD
                {
                    rewards = Grant.Pay(account, new Payment(eITEM_TYPE.CUPIN_KEY, MatchRules.KeysFor(info.grade) * underPar))
                });
    }
}
