using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>Stores the players' achievements. Games count them, and the progress never decreases.</summary>
sealed class AchievementPages(Store store, Accounts accounts, Identities identities) : IWebPages
{
    readonly Dictionary<int, int> maxSteps = TableRow.Read("GOOGLE_PGS_ACHIEVEMENT_TABLE")
        .ToDictionary(static row => row.Int("nameKey"), static row => row.Int("completeCount"));

    public sealed class Achievement
    {
        public int Steps { get; set; }
    }

    public void Map(WebApplication app)
    {
        app.MapPost("/achievements", (HttpRequest request) => WebAnswer.To(request, SaveProgress));
        app.MapGet("/achievements/{player:long}", (long player) => DescribeProgress(store.Load(player).All<Achievement>()));
    }

    string DescribeProgress(RecordSet<Achievement> achievements) =>
        RecordJson.Write(maxSteps.Keys.ToDictionary(static key => $"{key}", key => achievements[key]?.Steps ?? 0));

    async Task<string> SaveProgress(JsonElement body)
    {
        long player = body.GetProperty("player").GetInt64();
        int key = body.GetProperty("achievement").GetInt32(), total = body.GetProperty("total").GetInt32();
        if (!identities.IsAdmitted(player, body.GetProperty("did").GetInt64())) throw new Refusal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED);
        if (total <= 0 || !maxSteps.TryGetValue(key, out int max)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        await accounts.Pay(player, owner =>
        {
            RecordSet<Achievement> achievements = owner.Account.All<Achievement>();
            achievements.Put(key, new Achievement { Steps = Math.Min(Math.Max(achievements[key]?.Steps ?? 0, total), max) });
        });
        return "{}";
    }
}
