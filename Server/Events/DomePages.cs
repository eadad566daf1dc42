using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The web page with the progress of a player's friends in the weekly challenge in the dome.</summary>
sealed class DomePages(Store store, DomeWeeks weeks) : IWebPages
{
    const int MaxPlayers = 100;

    /// <summary>The level from which house players reach the end by the end of the week.</summary>
    const float TopLevel = 50f;

    public void Map(WebApplication app) =>
        app.MapPost("/singleMode/getTriModeFriendInfos", (HttpRequest request) => WebAnswer.To(request, GetFriendStages));

    string GetFriendStages(JsonElement body)
    {
        int week = Math.Max(body.GetProperty("seasonID").GetInt32(), 1), stageCount = weeks.CountStages(week);
        using SqliteConnection database = store.Open();
        ILookup<int, long> playersByStage = body.GetProperty("vexaKeyList")
            .EnumerateArray().Take(MaxPlayers).Select(static player => player.GetInt64())
            .ToLookup(player => Math.Min(CountClearedStages(database, player, week, stageCount) + 1, stageCount));
        return RecordJson.Write(new { friendStageInfos = Enumerable.Range(1, stageCount).Select(stage => playersByStage[stage]) });
    }

    /// <summary>The number of completed stages; -1 for a player who hasn't started.</summary>
    int CountClearedStages(SqliteConnection database, long player, int week, int stageCount)
    {
        if (HousePlayers.Find(player) is { } housePlayer)
            return (int)(stageCount * weeks.GetElapsedFraction(week) * Math.Min(housePlayer.Level / TopLevel, 1f));
        TRI_MODE_FULL_INFO? progress = Store.Find<TRI_MODE_FULL_INFO>(database, player);
        return progress?.seasonID == week && progress.clearedStage > 0 ? progress.clearedStage : -1;
    }
}
