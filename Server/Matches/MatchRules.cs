namespace Plumefrolic.Server;

/// <summary>The tables of ranked matches: grades, seasons, and the coins that fill a box.</summary>
static class MatchRules
{
    const int PointsForWin = 25, PointsForDefeat = -17;

    static readonly TableRow RuleRow = TableRow.Read("MATCH_RULE_TABLE")[0];
    static readonly TableRow CoinRow = TableRow.Read("COIN_TABLE")[^1];

    static readonly (eMATCH_GRADE Grade, TableRow Row)[] Grades =
        [.. TableRow.Read("MATCH_GRADE_RULE_TABLE").Select(static row => (Enum.Parse<eMATCH_GRADE>(row.Text("GRADE")), row))];

    /// <summary>The grades by points and rank.</summary>
    public static readonly MatchGrades GradeLadder = new([.. Grades.Select(static entry =>
        new MatchGradeStep(entry.Grade, entry.Row.Int("MIN_LP"), entry.Row.Int("MAX_RANK"), entry.Row.Int("MIN_RANK")))]);

    static readonly Dictionary<eMATCH_GRADE, eMATCH_GRADE> NextSeason = TableRow.Read("MATCH_GRADE_NEWSEASON")
        .ToDictionary(static row => Enum.Parse<eMATCH_GRADE>(row.Text("GRADE")),
            static row => Enum.Parse<eMATCH_GRADE>(row.Text("NEW_GRADE")));

    static readonly Dictionary<string, TableRow> Courses = TableRow.Read("MATCH_COURSE_TABLE")
        .ToDictionary(static row => row.Text("GRADE"));

    /// <summary>The date that stands for "never".</summary>
    public static readonly DateTime Never = new(2012, 1, 1);

    public static int MaxGauge => CoinRow.Int("COIN_CHARGE_MAX");

    public static int CoinsPerBox => CoinRow.Int("MATCH_BOX_COIN_MAX");

    /// <summary>The time limit for a stroke. Also applies if the previous stroke wasn't played.</summary>
    public static TimeSpan TurnTime => TimeSpan.FromSeconds(RuleRow.Int("SHOT_TIME"));

    public static TimeSpan LateTurnTime => TimeSpan.FromSeconds(RuleRow.Int("PENALTY_TIME"));

    static TableRow GetRow(eMATCH_GRADE grade) => Grades.First(entry => entry.Grade == grade).Row;

    /// <summary>The points for a result.</summary>
    public static int PointsChangeFor(eRESULT result) =>
        result switch { eRESULT.WINNER => PointsForWin, eRESULT.LOSE => PointsForDefeat, _ => 0 };

    /// <summary>The points after a match. Players in the lowest grades can't be demoted.</summary>
    public static ushort GetPointsAfter(int points, eRESULT result)
    {
        TableRow grade = GetRow(GradeLadder.Of(points));
        int min = grade.Int("GRADE_DOWN") == 0 ? grade.Int("MIN_LP") : 0;
        return (ushort)Math.Clamp(points + PointsChangeFor(result), min, Grades[^1].Row.Int("MAX_LP"));
    }

    /// <summary>The number of holes in a match, without a play-off.</summary>
    public static int HolesFor(eMATCH_GRADE grade) => Courses[$"{grade}"].Int("PLAY_HOLE");

    /// <summary>The settings of a match between two players of a grade.</summary>
    public static sGAME_NOT_ROOM_SETTING SettingsFor(eMATCH_GRADE grade)
    {
        string[] stages = Courses[$"{grade}"].Text("STAGE_LINK").Split(' ');
        return new sGAME_NOT_ROOM_SETTING
        {
            stageId = int.Parse(stages[Random.Shared.Next(stages.Length)]), playHoleCnt = (byte)HolesFor(grade),
            windVelocity = eWIND_VELOCITY.NORMAL, possibleUseSpendItem = true, appearFieldSkill = true,
        };
    }

    /// <summary>Players in the lowest grades only play against recorded rounds.</summary>
    public static bool HasLiveMatches(eMATCH_GRADE grade) => grade > Enum.Parse<eMATCH_GRADE>(RuleRow.Text("SINGLEMATCH"));

    /// <summary>The longest time to search for an opponent.</summary>
    public static TimeSpan GetSearchTime(eMATCH_GRADE grade) => TimeSpan.FromSeconds(GetRow(grade).Int("BASIC_SEARCH_SEC"));

    /// <summary>
    /// The largest allowed difference in points after searching for some time. For the best players, nearly any opponent is accepted,
    /// because there are few.
    /// </summary>
    public static int MaxGapAfter(TimeSpan time, JOIN_INFO player)
    {
        TableRow grade = GetRow(player.grade);
        double wideSearchSeconds = time.TotalSeconds - grade.Int("WIDE_SEARCH_START_TIME");
        if (wideSearchSeconds < 0) return GetMaxGap("BASIC", time.TotalSeconds);
        bool isAtTop = RuleRow.Int("MASTER_SEARCH") != 0 && player.grade >= MatchGrades.HighestPointsGrade
            && player.matchLadderPoint >= RuleRow.Int("MASTER_SEARCH_LP");
        return isAtTop ? player.matchLadderPoint - RuleRow.Int("MASTER_SEARCH_LP_MINUS_GAP") : GetMaxGap("WIDE", wideSearchSeconds);

        int GetMaxGap(string search, double seconds) =>
            grade.Int($"{search}_SEARCH_LP")
                + grade.Int($"{search}_SEARCH_LP_GAP") * (int)(seconds / grade.Int($"{search}_SEARCH_SEC_GAP"));
    }

    /// <summary>The index of the limits for consumable items.</summary>
    public static int GetLimits(eMATCH_GRADE grade) => GetRow(grade).Int("SPEND_LIMIT");

    public static int PlayOffLimits => RuleRow.Int("SD_SPEND_LIMIT");

    /// <summary>The number of keys for each hole under par.</summary>
    public static int KeysFor(eMATCH_GRADE grade) => GetRow(grade).Int("CUPIN_FLAG");

    /// <summary>The number of holes under par that fill a row of flags. The table only has one value for this and the keys.</summary>
    public static int FlagsInRow(eMATCH_GRADE grade) => GetRow(grade).Int("CUPIN_FLAG");

    /// <summary>The bird points that a match brings for its grade.</summary>
    public static int PointsFor(eMATCH_GRADE grade) => GetRow(grade).Int("BIRD_POINT");

    /// <summary>The gold for reaching a grade for the first time, including grades that were skipped because of the rank.</summary>
    /// <param name="best">The highest previous grade.</param>
    public static int FirstGoldFor(eMATCH_GRADE grade, eMATCH_GRADE best) =>
        Grades.Where(entry => entry.Grade > best && entry.Grade <= grade).Sum(static entry => entry.Row.Int("FIRST_GOLD"));

    /// <summary>The points at the start of the next season.</summary>
    public static ushort NextSeasonPoints(int points) =>
        (ushort)Math.Min(points, GetRow(NextSeason[GradeLadder.Of(points)]).Int("MAX_LP"));

    /// <summary>The start of the season at a certain time.</summary>
    public static DateTime SeasonAt(DateTime time) =>
        MatchSeason.At(time, Enum.Parse<eMATCH_SEASON_CYCLE>(RuleRow.Text("SEASON_CYCLE"))).Start;

    /// <summary>Refills the coin gauge, which grows with time.</summary>
    public static void RefillGauge(sCACHE_MATCH_INFO info, DateTime now)
    {
        DateTime last = info.matchBoxCoinLastChargedTime.ToDateTime();
        if (last.Year == Never.Year) return;
        TimeSpan period = TimeSpan.FromMinutes(CoinRow.Int("COIN_CHARGE_TIME"));
        long refills = Math.Max((now - last).Ticks / period.Ticks, 0);
        info.matchBoxCoinGauge = (ushort)Math.Min(info.matchBoxCoinGauge + refills * CoinRow.Int("COIN_CHARGE_VALUE"), MaxGauge);
        info.matchBoxCoinLastChargedTime = (info.matchBoxCoinGauge < MaxGauge ? last + refills * period : Never).DBTIMESTAMP();
    }

    /// <summary>Moves coins from the gauge to the box, as far as there are enough coins and space.</summary>
    /// <returns>The number of coins.</returns>
    public static int MoveCoinsToBox(sCACHE_MATCH_INFO info, int coins, DateTime now)
    {
        RefillGauge(info, now);
        int moved = Math.Min(Math.Min(coins, info.matchBoxCoinGauge), MatchBoxLimits.MaxFillings * CoinsPerBox - info.matchBoxCoin);
        if (moved <= 0) return 0;
        if (info.matchBoxCoinGauge >= MaxGauge) info.matchBoxCoinLastChargedTime = now.DBTIMESTAMP();
        info.matchBoxCoinGauge -= (ushort)moved;
        info.matchBoxCoin += (ushort)moved;
        return moved;
    }
}
