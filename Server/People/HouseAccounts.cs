using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>
/// The accounts of house players, in the same records as for other players, so that web pages needn't distinguish them. They are calculated
/// from the list of house players, and never stored.
/// </summary>
static class HouseAccounts
{
    const float HighestLevel = 50f;

    /// <summary>In the league.</summary>
    const int Divisions = 3;

    /// <summary>The caddies that every player can get.</summary>
    const int Caddies = 8;

    /// <summary>Sets of seven pieces, simple ones first.</summary>
    static readonly int[][] Gear = [.. TableRow.Read("GEAR_TABLE").Where(static row => row.Text("GEAR_SORT") == "COMMON")
        .Select(static row => row.Int("ID")).Chunk((int)eGEAR_TYPE.MAX)];

    /// <summary>Sets of four pieces.</summary>
    static readonly ILookup<string, int[]> Clothes = TableRow.Read("COSTUME_TABLE")
        .GroupBy(static row => (Golfer: row.Text("CHARACTER_LIMIT"), Set: row.Int("ID") / 10))
        .ToLookup(static set => set.Key.Golfer, static set => set.Select(static row => row.Int("ID")).ToArray());

    /// <summary>The share of putts and chips that a good player holes at each distance.</summary>
    static readonly float[] PuttShares = [0.97f, 0.7f, 0.45f, 0.3f, 0.2f, 0.09f], ChipShares = [0.08f, 0.04f, 0.02f, 0.01f, 0f, 0f];

    static readonly ConcurrentDictionary<long, Account> Made = [];

    /// <summary>Null for a real player.</summary>
    public static Account? Find(long key) =>
        HousePlayers.Find(key) is { } player ? Made.GetOrAdd(key, static (_, player) => Make(player), player) : null;

    static Account Make(HousePlayer player)
    {
        var account = new Account(player.Key, []);
        account.All<Profile>().Put(0, new Profile { TeamName = player.Name, Leader = player.Golfer, Level = player.Level });
        var luck = new Random(player.Number); // always gives the same gear
        foreach (eCHAR_TYPE golfer in GolferRoster.First)
            AddGolfer(account, golfer, golfer == player.Golfer ? player.Level : Math.Max(player.Level * 2 / 3, 1), luck);
        byte caddie = (byte)(player.Number % Caddies);
        account.All<CADDIE_INFO>()
            .Put(caddie, new CADDIE_INFO
            {
                slotIndex = caddie, rank = 1, level = Math.Max((byte)(player.Level / 2), (byte)1),
                equipCharSlot = (byte)player.Golfer
            });
        AddRecords(account, player, player.Level / HighestLevel);
        account.All<MatchStanding>()
            .Put(0, new MatchStanding { Info = { grade = player.Grade, ladderPoint = (ushort)player.LadderPoint } });
        account.All<TeamStanding>()
            .Put(0, new TeamStanding { TotalPlayed = player.Level * 4, TotalWon = player.Level * 2, TotalLost = player.Level * 3 / 2 });
        account.All<LeagueRecord>()
            .Put(0, new LeagueRecord
            {
                MaxDivision = 1 + (int)(player.Level / (HighestLevel + 1) * Divisions),
                MatchWins = player.Level * 6
            });
        Prides.Choose(account, player.Golfer, player.Number);
        return account;
    }

    static void AddGolfer(Account account, eCHAR_TYPE golfer, int level, Random luck)
    {
        account.All<CHARACTER_INFO>().Put((long)golfer, new CHARACTER_INFO { slotIndex = (byte)golfer, level = level });
        float fraction = Math.Min(level / HighestLevel, 0.99f);
        foreach (int item in Gear[(int)(fraction * Gear.Length)])
        {
            GEARITEM gear = Goods.MakeGear(account.NextId(), item, luck);
            gear.equipCharSlot = (byte)golfer;
            account.All<GEARITEM>().Put(gear.itemUniqueId, gear);
        }
        int[][] sets = [.. Clothes[$"{golfer}"]];
        foreach (int item in sets[(int)(fraction * sets.Length)])
        {
            COSTUME costume = Goods.MakeCostume(account.NextId(), item);
            costume.costumeEquipCharSlot = (byte)golfer;
            account.All<COSTUME>().Put(costume.itemUniqueId, costume);
        }
    }

    static void AddRecords(Account account, HousePlayer player, float skill)
    {
        int known = Math.Min(3 + player.Level / 4, Stages.Courses.Count), each = (200 + 90 * player.Level) / known, holes = known * each;
        int Share(float fraction) => (int)(holes * fraction);
        AddShots(account, eSHOT_RECORD_TYPE.PUTT_TOTAL, eSHOT_RECORD_TYPE.PUTT_SUCCESS, PuttShares, holes / 6, skill);
        int chipIns = AddShots(account, eSHOT_RECORD_TYPE.CHIPIN_TOTAL, eSHOT_RECORD_TYPE.CHIPIN_SUCCESS, ChipShares, holes / 12, skill);
        var game = new GAME_RECORD
        {
            totalPlayHoleCnt = holes, shotCnt = Share(2.4f), perfectShotCnt = Share(0.3f + 1.2f * skill),
            birdieCnt = Share(0.05f + 0.2f * skill),
            eagleCnt = Share(0.002f + 0.01f * skill), albatrossCnt = Share(0.0004f * skill), holeinoneCnt = Share(0.0006f * skill),
            parCnt = Share(0.35f + 0.2f * skill), chipInSuccessCnt = chipIns, bestDriveDist = 205f + 60f * skill + player.Number * 0.3f,
            bestLongPuttingDist = 9f + 12f * skill + player.Number * 0.1f, bestChipinDist = 14f + 30f * skill + player.Number * 0.2f,
        };
        account.All<GAME_RECORD>().Put(0, game);
        int best = game.albatrossCnt > 0 ? -3 : game.eagleCnt > 0 ? -2 : -1;
        for (int i = 0; i < known; i++)
            foreach (eCHAR_TYPE golfer in (ReadOnlySpan<eCHAR_TYPE>)[eCHAR_TYPE.ALL, player.Golfer])
            {
                COURSE_RECORD record = CourseRecord(Stages.Courses[i], golfer, each, skill);
                (record.bestScore, record.chipInSuccessCnt) = (best, chipIns * (i + 1) / known - chipIns * i / known);
                account.All<COURSE_RECORD>().Put((long)Stages.Courses[i] << 8 | (long)golfer, record);
            }
    }

    static COURSE_RECORD CourseRecord(int course, eCHAR_TYPE golfer, int holes, float skill) => new()
    {
        charSlot = golfer, courseId = course, playholeCnt = holes, totalScore = (int)(holes * (0.8f - 1.3f * skill)),
        TshotCnt = holes * 3 / 4, fairwayCnt = (int)(holes * 0.75f * (0.5f + 0.35f * skill)),
        paronCnt = (int)(holes * (0.35f + 0.45f * skill)),
        puttCnt = (int)(holes * (2.1f - 0.5f * skill)), ongreenCnt = holes, nearpinCnt = holes * (9f - 6f * skill),
    };

    /// <returns>The number of holed balls.</returns>
    static int AddShots(Account account, eSHOT_RECORD_TYPE all, eSHOT_RECORD_TYPE good, float[] shares, int tries, float skill)
    {
        int[] holed = [.. shares.Select(fraction => (int)(tries * fraction * (0.7f + 0.3f * skill)))];
        RecordSet<SHOT_RECORD> shots = account.All<SHOT_RECORD>();
        shots.Put((long)all, new SHOT_RECORD { type = (byte)all, shotCnt = [.. shares.Select(_ => tries)] });
        shots.Put((long)good, new SHOT_RECORD { type = (byte)good, shotCnt = [.. holed] });
        return holed.Sum();
    }
}
