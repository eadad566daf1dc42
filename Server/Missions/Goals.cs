namespace Plumefrolic.Server;

/// <summary>The permanent goals of a player, which increase with the progress.</summary>
sealed class Goals(Prizes prizes) : IDeedCounter
{
    readonly GoalBoard goals = new(0, [.. MissionRow.Read("GAME_MISSION_TABLE")]);

    public void Count(Player player, Deed deed)
    {
        foreach ((int group, int count) in goals.Count(player.Account, default, deed))
            player.Tell(new sGAME_NOT_MISSION_PROGRESS_SAVE { missionGroupId = group, count = count });
    }

    public void List(Player player, sGAME_REQ_MISSION_INFO request, sGAME_ANS_MISSION_INFO answer) =>
        goals.FillProgress(player.Account, default, answer.missionProgressList, answer.missionCompletedList);

    public void Reward(Player player, sGAME_REQ_MISSION_COMPLETE request, sGAME_ANS_MISSION_COMPLETE answer) =>
        (answer.missionId, answer.rewardItem) =
            (request.missionId, prizes.Pay(player, goals.Claim(player.Account, default, request.missionId)));

    public void RewardAll(Player player, sGAME_REQ_MISSION_COMPLETE_ALL request, sGAME_ANS_MISSION_COMPLETE_ALL answer)
    {
        answer.missionIds = goals.GetUnpaid(player.Account, default, request.missionIds);
        answer.rewardItem = answer.missionIds.ConvertAll(id => prizes.Pay(player, goals.Claim(player.Account, default, id)));
    }
}
