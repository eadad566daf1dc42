namespace Plumefrolic.Server;

/// <summary>Takes testers further in missions and on the journey. Only a server that was started for them has it.</summary>
sealed class MissionCheats(Journey journey)
{
    readonly Dictionary<int, MissionRow> goals = MissionRow.Read("GAME_MISSION_TABLE").ToDictionary(static row => row.Id);

    /// <summary>As if it had been done so often, with all that else counts it.</summary>
    public void Do(Player player, sGAME_REQ_CHEAT_MISSION_COUNT request, sGAME_ANS_CHEAT_MISSION_COUNT answer)
    {
        if (!goals.TryGetValue(request.missionID, out MissionRow? row)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_MISSION_ID);
        player.Account.Did(row.Counts.Kind, row.Counts.Way, request.count, row.Counts.Place);
    }

    public void FinishStop(Player player, sGAME_REQ_CHEAT_DICE_MISSION_CLEAR request, sGAME_ANS_CHEAT_DICE_MISSION_CLEAR answer)
    {
        journey.Finish(player.Account);
        player.Tell(new sGAME_NOT_DICE_MISSION_UPDATE { diceMissionInfo = player.Account.The<JourneySheet>().Told });
    }

    public void GoTo(Player player, sGAME_REQ_CHEAT_DICE_MISSION_BOARD request, sGAME_ANS_CHEAT_DICE_MISSION_BOARD answer)
    {
        journey.Go(player.Account, (request.round, request.board));
        if (!request.missionActive) player.Account.Change<JourneySheet>(static sheet => (sheet.Mission, sheet.Count) = (0, 0));
        answer.diceMissionInfo = player.Account.The<JourneySheet>().Told;
    }
}
