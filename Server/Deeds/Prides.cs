using System.Globalization;
using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>
/// The trophies that golfers are proud of. Each is for a number that is counted anyway, so who played long ago has his at once. Beside whom it
/// stands is the player's choice.
/// </summary>
sealed class Prides(Store store) : IWebPages
{
    sealed record Pride(int Id, int Goal, Func<Account, double> Progress)
    {
        /// <summary>One that isn't earned stands nowhere, whatever a game has asked for.</summary>
        public eCHAR_TYPE OwnerIn(Account account) => Progress(account) >= Goal
            && Enum.TryParse(account.The<DataSheet>().Values.GetValueOrDefault($"pride-{Id}"), out eCHAR_TYPE golfer) && Enum.IsDefined(golfer) ? golfer : eCHAR_TYPE.NONE;
    }

    static readonly Pride[] All = [.. TableRow.Read("PRIDE_TABLE").Select(static row => new Pride(row.Int("ID"), row.Int("COUNT"), Find(row.Text("RECORD"))))];

    static Func<Account, double> Find(string number)
    {
        if (number == "matchWins") return static account => account.The<MatchStanding>().Info.totalWin;
        if (number == "teamWins") return static account => account.The<TeamStanding>().TotalWon;
        FieldInfo field = typeof(GAME_RECORD).GetField(number) ?? throw new InvalidDataException($"PRIDE_TABLE: nobody counts '{number}'.");
        return account => Convert.ToDouble(field.GetValue(account.The<GAME_RECORD>()), CultureInfo.InvariantCulture);
    }

    public void Map(WebApplication app) =>
        app.MapGet("/prides/{player:long}", (long player) => Tell(HouseAccounts.Find(player) ?? store.Load(player)));

    static string Tell(Account account) => RecordJson.Write(new
    {
        prides = All.Select(pride => new { id = pride.Id, progress = (int)pride.Progress(account), owner = pride.OwnerIn(account) }),
        told = account.The<DataSheet>().Values.GetValueOrDefault("prides-told") ?? "",
    });

    /// <summary>House players are proud, too: each of something else that it has earned.</summary>
    public static void Choose(Account account, eCHAR_TYPE golfer, int taste)
    {
        Pride[] earned = [.. All.Where(pride => pride.Progress(account) >= pride.Goal)];
        if (earned.Length > 0) account.All<DataSheet>().Put(0, new DataSheet { Values = new() { [$"pride-{earned[taste % earned.Length].Id}"] = $"{golfer}" } });
    }

    /// <returns>The trophy beside a golfer; 0 for none.</returns>
    public static int Beside(Account account, eCHAR_TYPE golfer) => Array.Find(All, pride => pride.OwnerIn(account) == golfer)?.Id ?? 0;
}
