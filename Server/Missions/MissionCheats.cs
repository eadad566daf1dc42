namespace Plumefrolic.Server;

/// <summary>Lets testers make progress in missions and on the journey. Only available on a server that was started for testing.</summary>
sealed class MissionCheats(Journey journey)
{
    readonly Dictionary<int, MissionRow> goals = MissionRow.Read("GAME_MISSION_TABLE").ToDictionary(static row => row.Id);

    /// <summary>Reports the activity the given number of times, so that everything that counts it changes as well.</summary>
    public void ReportDeeds(Player player, sGAME_REQ_CHEAT_MISSION_COUNT request, sGAME_ANS_CHEAT_MISSION_COUNT answer)
    {
        if (!goals.TryGetValue(request.missionID, out MissionRow? row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_MISSION_ID);
        player.Account.ReportDeed(row.CountedDeed.Kind, row.CountedDeed.Subtype, request.count, row.CountedDeed.Place);
    }

    public void FinishStop(Player player, sGAME_REQ_CHEAT_DICE_MISSION_CLEAR request, sGAME_ANS_CHEAT_DICE_MISSION_CLEAR answer)
    {
        journey.FinishMission(player.Account);
        player.Tell(new sGAME_NOT_DICE_MISSION_UPDATE { diceMissionInfo = player.Account.Get<JourneySheet>().Info });
    }

    public void GoTo(Player player, sGAME_REQ_CHEAT_DICE_MISSION_BOARD request, sGAME_ANS_CHEAT_DICE_MISSION_BOARD answer)
    {
        journey.MoveTo(player.Account, (request.round, request.board));
        if (!request.missionActive) player.Account.Change<JourneySheet>(static sheet => (sheet.Mission, sheet.Count) = (0, 0));
        answer.diceMissionInfo = player.Account.Get<JourneySheet>().Info;
    }
}
