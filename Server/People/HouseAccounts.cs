using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>
/// The accounts of house players, in the same records as for other players, so that web pages needn't distinguish them. They are calculated
/// from the list of house players, and never stored.
/// </summary>
static class HouseAccounts
{
    const float MaxLevel = 50f;

    /// <summary>In the league.</summary>
    const int DivisionCount = 3;

    /// <summary>The caddies that every player can get.</summary>
    const int CaddieCount = 8;

    /// <summary>Sets of seven pieces, simple ones first.</summary>
    static readonly int[][] GearSets = [.. TableRow.Read("GEAR_TABLE").Where(static row => row.Text("GEAR_SORT") == "COMMON")
        .Select(static row => row.Int("ID")).Chunk((int)eGEAR_TYPE.MAX)];

    /// <summary>Sets of four pieces.</summary>
    static readonly ILookup<string, int[]> ClothesSets = TableRow.Read("COSTUME_TABLE")
        .GroupBy(static row => (Golfer: row.Text("CHARACTER_LIMIT"), Set: row.Int("ID") / 10))
        .ToLookup(static set => set.Key.Golfer, static set => set.Select(static row => row.Int("ID")).ToArray());

    /// <summary>The share of putts and chips that a good player holes at each distance.</summary>
    static readonly float[] PuttShares = [0.97f, 0.7f, 0.45f, 0.3f, 0.2f, 0.09f], ChipShares = [0.08f, 0.04f, 0.02f, 0.01f, 0f, 0f];

    static readonly ConcurrentDictionary<long, Account> Cache = [];

    /// <summary>Null for a real player.</summary>
    public static Account? Find(long key) =>
        HousePlayers.Find(key) is { } player ? Cache.GetOrAdd(key, static (_, player) => Create(player), player) : null;

    static Account Create(HousePlayer player)
    {
        var account = new Account(player.Key, []);
        account.All<Profile>().Put(0, new Profile { TeamName = player.Name, Leader = player.Golfer, Level = player.Level });
        var random = new Random(player.Number); // always gives the same gear
        foreach (eCHAR_TYPE golfer in GolferRoster.StartingGolfers)
            AddGolfer(account, golfer, golfer == player.Golfer ? player.Level : Math.Max(player.Level * 2 / 3, 1), random);
        byte caddie = (byte)(player.Number % CaddieCount);
        account.All<CADDIE_INFO>()
            .Put(caddie, new CADDIE_INFO
            {
                slotIndex = caddie, rank = 1, level = Math.Max((byte)(player.Level / 2), (byte)1),
                equipCharSlot = (byte)player.Golfer
            });
        AddRecords(account, player, player.Level / MaxLevel);
        account.All<MatchStanding>()
            .Put(0, new MatchStanding { Info = { grade = player.Grade, ladderPoint = (ushort)player.LadderPoint } });
        account.All<TeamStanding>()
            .Put(0, new TeamStanding { TotalPlayed = player.Level * 4, TotalWon = player.Level * 2, TotalLost = player.Level * 3 / 2 });
        account.All<LeagueRecord>()
            .Put(0, new LeagueRecord
            {
                MaxDivision = 1 + (int)(player.Level / (MaxLevel + 1) * DivisionCount),
                MatchWins = player.Level * 6
            });
        Prides.ChooseForHousePlayer(account, player.Golfer, player.Number);
        return account;
    }

    static void AddGolfer(Account account, eCHAR_TYPE golfer, int level, Random random)
    {
        account.All<CHARACTER_INFO>().Put((long)golfer, new CHARACTER_INFO { slotIndex = (byte)golfer, level = level });
        float fraction = Math.Min(level / MaxLevel, 0.99f);
        foreach (int item in GearSets[(int)(fraction * GearSets.Length)])
        {
            GEARITEM gear = Goods.CreateGear(account.NextId(), item, random);
            gear.equipCharSlot = (byte)golfer;
            account.All<GEARITEM>().Put(gear.itemUniqueId, gear);
        }
        int[][] sets = [.. ClothesSets[$"{golfer}"]];
        foreach (int item in sets[(int)(fraction * sets.Length)])
        {
            COSTUME costume = Goods.CreateCostume(account.NextId(), item);
            costume.costumeEquipCharSlot = (byte)golfer;
            account.All<COSTUME>().Put(costume.itemUniqueId, costume);
        }
    }

    static void AddRecords(Account account, HousePlayer player, float skill)
    {
        int courseCount = Math.Min(3 + player.Level / 4, Stages.Courses.Count), holesPerCourse = (200 + 90 * player.Level) / courseCount,
            holes = courseCount * holesPerCourse;
        int CountFor(float fraction) => (int)(holes * fraction);
        AddShots(account, eSHOT_RECORD_TYPE.PUTT_TOTAL, eSHOT_RECORD_TYPE.PUTT_SUCCESS, PuttShares, holes / 6, skill);
        int chipIns = AddShots(account, eSHOT_RECORD_TYPE.CHIPIN_TOTAL, eSHOT_RECORD_TYPE.CHIPIN_SUCCESS, ChipShares, holes / 12, skill);
        var game = new GAME_RECORD
        {
            totalPlayHoleCnt = holes, shotCnt = CountFor(2.4f), perfectShotCnt = CountFor(0.3f + 1.2f * skill),
            birdieCnt = CountFor(0.05f + 0.2f * skill),
            eagleCnt = CountFor(0.002f + 0.01f * skill), albatrossCnt = CountFor(0.0004f * skill), holeinoneCnt = CountFor(0.0006f * skill),
            parCnt = CountFor(0.35f + 0.2f * skill), chipInSuccessCnt = chipIns, bestDriveDist = 205f + 60f * skill + player.Number * 0.3f,
            bestLongPuttingDist = 9f + 12f * skill + player.Number * 0.1f, bestChipinDist = 14f + 30f * skill + player.Number * 0.2f,
        };
        account.All<GAME_RECORD>().Put(0, game);
        int best = game.albatrossCnt > 0 ? -3 : game.eagleCnt > 0 ? -2 : -1;
        for (int i = 0; i < courseCount; i++)
            foreach (eCHAR_TYPE golfer in (ReadOnlySpan<eCHAR_TYPE>)[eCHAR_TYPE.ALL, player.Golfer])
            {
                COURSE_RECORD record = CourseRecord(Stages.Courses[i], golfer, holesPerCourse, skill);
                (record.bestScore, record.chipInSuccessCnt) = (best, chipIns * (i + 1) / courseCount - chipIns * i / courseCount);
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
    static int AddShots(Account account, eSHOT_RECORD_TYPE all, eSHOT_RECORD_TYPE succeeded, float[] shares, int attempts, float skill)
    {
        int[] holed = [.. shares.Select(fraction => (int)(attempts * fraction * (0.7f + 0.3f * skill)))];
        RecordSet<SHOT_RECORD> shots = account.All<SHOT_RECORD>();
        shots.Put((long)all, new SHOT_RECORD { type = (byte)all, shotCnt = [.. shares.Select(_ => attempts)] });
        shots.Put((long)succeeded, new SHOT_RECORD { type = (byte)succeeded, shotCnt = [.. holed] });
        return holed.Sum();
    }
}
