using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Opens a box many times on a testers' server, and tells how often each kind and rank of prize came.</summary>
static class DrawTally
{
    const int TRY_COUNT_LIMIT = 10000;

    [CheatMenu("Cheat/Gacha/Tally", Help = "A box of LUCKYBOX_TABLE; up to 10000 draws")]
    static void Draw(string boxID, string tryCount)
    {
        int count = int.Parse(tryCount, CultureInfo.InvariantCulture);
        if (count is < 0 or > TRY_COUNT_LIMIT) throw new ArgumentOutOfRangeException(nameof(tryCount));
        Web.ADDPackectProcess(new WebPacketProtocolClient(WebPacketProtocolClient.Path("cheats", "draws", boxID, count))
        {
            bShowErrWnd = false, bErrSkip = true,
            onAnsCallback = answer => MakeSumReslut(answer as JsonArray ?? []),
        });
    }

    static void MakeSumReslut(JsonArray drawn)
    {
        (eITEM_TYPE Type, eITEM_RANK Rank, int Count)[] prizes = [.. drawn.Select(static prize =>
            ((eITEM_TYPE)(int)prize!["type"]!, (eITEM_RANK)Items.GetItem((int)prize["item"]!).rank, (int)prize["count"]!))];
        float all = prizes.Sum(static prize => prize.Count);
        foreach (var kind in prizes.GroupBy(static prize => prize.Type).OrderBy(static kind => kind.Key))
        {
            foreach (var rank in kind.GroupBy(static prize => prize.Rank).OrderBy(static rank => rank.Key))
                Log.Info($"{kind.Key} {rank.Key}: {Share(rank.Sum(static prize => prize.Count))}");
            Log.Info($"{kind.Key} in all: {Share(kind.Sum(static prize => prize.Count))}");
        }
        Log.Info($"{all} draws");

        string Share(int count) => (count / all).ToString("P", CultureInfo.InvariantCulture);
    }
}
