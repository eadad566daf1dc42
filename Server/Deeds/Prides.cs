using System.Globalization;
using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>
/// The trophies of golfers. They depend on numbers that are counted anyway, so players get them for past achievements as well. The player
/// chooses the golfer for each trophy.
/// </summary>
sealed class Prides(Store store) : IWebPages
{
    /// <param name="SetProgress">Changes the number, for testers.</param>
    sealed record Pride(int Id, int Goal, Func<Account, double> Progress, Action<Account, int> SetProgress)
    {
        /// <summary>The golfer with this trophy; NONE if the player hasn't earned it, whatever the client has requested.</summary>
        public eCHAR_TYPE OwnerIn(Account account) => Progress(account) >= Goal
            && Enum.TryParse(account.Get<DataSheet>().Values.GetValueOrDefault($"pride-{Id}"), out eCHAR_TYPE golfer)
            && Enum.IsDefined(golfer) ? golfer : eCHAR_TYPE.NONE;
    }

    static readonly Pride[] All =
        [.. TableRow.Read("PRIDE_TABLE").Select(static row => CreatePride(row.Int("ID"), row.Int("COUNT"), row.Text("RECORD")))];

    static Pride CreatePride(int id, int goal, string counter)
    {
        if (counter == "matchWins") return new Pride(id, goal, static account => account.Get<MatchStanding>().Info.totalWin,
            static (account, count) => account.Change<MatchStanding>(standing => standing.Info.totalWin = count));
        if (counter == "teamWins") return new Pride(id, goal, static account => account.Get<TeamStanding>().TotalWon,
            static (account, count) => account.Change<TeamStanding>(standing => standing.TotalWon = count));
        FieldInfo field = typeof(GAME_RECORD).GetField(counter) ?? throw new InvalidDataException($"PRIDE_TABLE: no counter '{counter}'.");
        return new Pride(id, goal, account => Convert.ToDouble(field.GetValue(account.Get<GAME_RECORD>()), CultureInfo.InvariantCulture),
            (account, count) =>
                account.Change<GAME_RECORD>(record =>
                    field.SetValue(record, Convert.ChangeType(count, field.FieldType, CultureInfo.InvariantCulture))));
    }

    /// <summary>Lets testers change the progress of a trophy, and with it that of others with the same number.</summary>
    public static void Set(Account account, int id, int? progress)
    {
        Pride pride = Array.Find(All, pride => pride.Id == id) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        pride.SetProgress(account, progress ?? pride.Goal);
    }

    public void Map(WebApplication app) =>
        app.MapGet("/prides/{player:long}", (long player) => Describe(HouseAccounts.Find(player) ?? store.Load(player)));

    static string Describe(Account account) => RecordJson.Write(new
    {
        prides = All.Select(pride => new { id = pride.Id, progress = (int)pride.Progress(account), owner = pride.OwnerIn(account) }),
        told = account.Get<DataSheet>().Values.GetValueOrDefault("prides-told") ?? "",
    });

    /// <summary>Gives a house player one of the trophies that it has earned.</summary>
    public static void ChooseForHousePlayer(Account account, eCHAR_TYPE golfer, int seed)
    {
        Pride[] earned = [.. All.Where(pride => pride.Progress(account) >= pride.Goal)];
        if (earned.Length > 0)
            account.All<DataSheet>()
                .Put(0, new DataSheet { Values = new() { [$"pride-{earned[seed % earned.Length].Id}"] = $"{golfer}" } });
    }

    /// <returns>The golfer's trophy; 0 for none.</returns>
    public static int GetTrophy(Account account, eCHAR_TYPE golfer) => Array.Find(All, pride => pride.OwnerIn(account) == golfer)?.Id ?? 0;
}
