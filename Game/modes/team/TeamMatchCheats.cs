using System.Globalization;

namespace Plumefrolic;

/// <summary>Test commands for drawing and recording team matches.</summary>
static class TeamMatchCheats
{
    /// <summary>Converts the last match to JSON and back.</summary>
    [CheatMenu("Cheat/TeamMatch/JsonToRecord", Help = "The stage and how many holes were played, in place of the match's own")]
    static void CheatOnJsonTest(string strStageID, string strplayHoleCount)
    {
        if (TeamMatchSaves.SaveData is not { } match) throw new InvalidOperationException("No team match is saved.");
        System.Text.Json.Nodes.JsonObject record = new TeamMatchRecord(match).JsonObject;
        (record["StageID"], record["PlayHoleCount"]) = (Cheats.Number(strStageID), Cheats.Number(strplayHoleCount));
        Log.Info($"{new TeamMatchRecord(record).JsonObject}");
    }

    [CheatMenu("Cheat/TeamMatch/Random", Help = "How many draws; the chance from 0 to 1")]
    static void CheatOnRandomRate(string strloopCount, string strRate)
    {
        float rate = float.Parse(strRate, CultureInfo.InvariantCulture);
        int drawCount = Math.Clamp(Cheats.Number(strloopCount), 0, 1000000);
        Log.Info($"Count : {Enumerable.Range(0, drawCount).Count(draw => CUtil.IsRandomRate(rate, out float _))}");
    }
}
