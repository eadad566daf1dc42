/*
 * Keeps hole statistics as sums per war, player, golfer, course and par. Sum condenses a played
 * round into such records, Put stores one of them, and Of adds the stored ones up over a range of
 * wars. OfHouse needs no database: it splits a house player's score over the holes of the stage
 * and yields records of the same form, so callers can join both kinds in one list.
 */
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// The statistics of each golfer's holes, summed up by course and par. Those of house players are derived from their scores.
/// </summary>
static class WarHoles
{
    /// <summary>
    /// The key allows one row per war, player, golfer, course and par. The stage isn't part of it.
    /// </summary>
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS warHole (game INTEGER, player INTEGER, golfer INTEGER, course INTEGER, par INTEGER,
            holes INTEGER NOT NULL, score INTEGER NOT NULL, strokes INTEGER NOT NULL, perfect INTEGER NOT NULL, putts INTEGER NOT NULL,
            chipins INTEGER NOT NULL, greens INTEGER NOT NULL, nearPin INTEGER NOT NULL, fairways INTEGER NOT NULL, aces INTEGER NOT NULL,
            albatrosses INTEGER NOT NULL, eagles INTEGER NOT NULL, birdPoints INTEGER NOT NULL,
            PRIMARY KEY (game, player, golfer, course, par)) WITHOUT ROWID;
        """;

    /// <summary>
    /// The values have no column names, so they must follow the order of the table's columns. If
    /// the key already exists, the first row stays and the new one is dropped.
    /// </summary>
    const string InsertHoles =
        "INSERT OR IGNORE INTO warHole VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9, $10, $11, $12, $13, $14, $15, $16, $17, $18)";

    /// <summary>
    /// Both ends of the range count. Of reads the columns by position, so a change of their order
    /// must be made there too.
    /// </summary>
    const string SelectSums = """
        SELECT golfer, course, par, sum(holes), sum(score), sum(strokes), sum(perfect), sum(putts), sum(chipins), sum(greens), sum(nearPin),
            sum(fairways), sum(aces), sum(albatrosses), sum(eagles), sum(birdPoints) FROM warHole WHERE player = $1
            AND game BETWEEN $2 AND $3 GROUP BY golfer, course, par
        """;

    /// <summary>Distances are stored in tenths of a metre.</summary>
    const float UnitsPerMetre = 10f;

    /// <summary>
    /// The course number is the second and third character of the scene's name: a name that starts
    /// with "X07" gives 7. Anything but digits there throws an exception.
    /// </summary>
    static int GetCourse(Stages.Hole hole) => int.Parse(hole.Scene.AsSpan(1, 2));

    /// <summary>A ball that never reached the green counts with the length of the hole.</summary>
    static float GetNearPin(Stages.Hole hole, HolePlay play) =>
        play.Tally.PinDistance ?? (float.IsFinite(play.DistanceToCup) ? play.DistanceToCup : hole.Length);

    /// <summary>The holes of a round, summed up by course and par.</summary>
    public static CLUB_WAR_MEMBER_RECORD_DATA[] Sum(IEnumerable<(Stages.Hole Hole, HolePlay Play)> round) =>
        [.. round.GroupBy(static hole => (Course: GetCourse(hole.Hole), hole.Hole.Par))
            .Select(static group => Sum(group.Key.Course, group.Key.Par, group))];

    static CLUB_WAR_MEMBER_RECORD_DATA Sum(int course, int par, IEnumerable<(Stages.Hole Hole, HolePlay Play)> remainingHoles)
    {
        // Summed while hole and play are still paired, because the fallback needs the length of
        // the hole. The sum stays in metres until the end, so it is cut to whole tenths once per
        // group: 2.34 + 1.23 metres become 35.
        float nearPin = remainingHoles.Sum(static hole => GetNearPin(hole.Hole, hole.Play));
        HolePlay[] plays = [.. remainingHoles.Select(static hole => hole.Play)];
        // The score is relative to par: 5 and 3 counted strokes on two par 4 holes give a score of
        // 0 and 8 shots.
        return new CLUB_WAR_MEMBER_RECORD_DATA
        {
            mapType = (eCLUB_WAR_MEMBER_RECORD_MAP_TYPE)course, parType = (eCLUB_WAR_MEMBER_RECORD_PAR_TYPE)par,
            totalHoleCount = plays.Length,
            totalUserScore = plays.Sum(play => play.CountedStrokes - par), totalShot = plays.Sum(static play => play.CountedStrokes),
            totalPerfectShot = plays.Sum(static play => play.Tally.PerfectShots), totalPutt = plays.Sum(static play => play.Tally.Putts),
            totalChipin = plays.Count(static play => play.Tally.HasChippedIn),
            totalGIR = plays.Count(static play => play.Tally.IsGreenInRegulation),
            totalNearPin = (int)(nearPin * UnitsPerMetre), totalFIR = plays.Count(static play => play.Tally.HitsFairway),
            totalHoleInOne = plays.Count(static play => play.IsHoled && play.Strokes == 1), totalAlbatross = CountAt(-3),
            totalEagle = CountAt(-2),
            totalBirdPoint = (int)plays.Sum(static play => play.BirdPoints),
        };

        // Leaves out holes in one, which are counted separately. Otherwise an ace on a par 3 would
        // also be an eagle, and one on a par 4 an albatross.
        int CountAt(int score) => plays.Count(play => play.IsHoled && play.Strokes > 1 && play.Strokes - par == score);
    }

    /// <summary>
    /// The arguments must keep the order of the columns. They are all integers, so swapping two
    /// would go unnoticed.
    /// </summary>
    public static void Put(SqliteConnection database, int game, long player, eCHAR_TYPE golfer, CLUB_WAR_MEMBER_RECORD_DATA statistic) =>
        Store.Execute(database, InsertHoles, game, player, (int)golfer, (int)statistic.mapType, (int)statistic.parType,
            statistic.totalHoleCount,
            statistic.totalUserScore, statistic.totalShot, statistic.totalPerfectShot, statistic.totalPutt, statistic.totalChipin,
            statistic.totalGIR, statistic.totalNearPin,
            statistic.totalFIR, statistic.totalHoleInOne, statistic.totalAlbatross, statistic.totalEagle, statistic.totalBirdPoint);

    /// <summary>
    /// Returns one record per golfer, course and par, not per war. A player without stored holes
    /// gets an empty list.
    /// </summary>
    public static List<CLUB_WAR_MEMBER_RECORD> Of(SqliteConnection database, long player, int firstGame, int lastGame)
    {
        using SqliteCommand select = Store.CreateCommand(database, SelectSums, player, firstGame, lastGame);
        using SqliteDataReader rows = select.ExecuteReader();
        var records = new List<CLUB_WAR_MEMBER_RECORD>();
        while (rows.Read())
            records.Add(new CLUB_WAR_MEMBER_RECORD
            {
                charType = (eCHAR_TYPE)rows.GetInt32(0), userVexaKey = player,
                recordData = new CLUB_WAR_MEMBER_RECORD_DATA
                {
                    mapType = (eCLUB_WAR_MEMBER_RECORD_MAP_TYPE)rows.GetInt32(1),
                    parType = (eCLUB_WAR_MEMBER_RECORD_PAR_TYPE)rows.GetInt32(2),
                    totalHoleCount = rows.GetInt32(3), totalUserScore = rows.GetInt32(4), totalShot = rows.GetInt32(5),
                    totalPerfectShot = rows.GetInt32(6), totalPutt = rows.GetInt32(7), totalChipin = rows.GetInt32(8),
                    totalGIR = rows.GetInt32(9), totalNearPin = rows.GetInt32(10), totalFIR = rows.GetInt32(11),
                    totalHoleInOne = rows.GetInt32(12), totalAlbatross = rows.GetInt32(13), totalEagle = rows.GetInt32(14),
                    totalBirdPoint = rows.GetInt32(15),
                },
            });
        return records;
    }

    /// <summary>
    /// Derives the holes of a house player's round from its score: a better score gives better statistics. Strokes are saved on long holes
    /// first.
    /// </summary>
    public static IEnumerable<CLUB_WAR_MEMBER_RECORD> OfHouse(WarScore score)
    {
        // What is still to be distributed. Each group of holes takes its share and leaves the rest
        // to the next.
        int remainingScore = score.Score, remainingHoles = Stages.CountHoles(score.Stage), remainingPoints = score.BirdPoints;
        // Groups by par alone and later takes the course from the first hole, so it relies on
        // holes of equal par sharing a course.
        foreach (Stages.Hole[] group in Stages.DrawHoles(score.Stage, remainingHoles)
            .GroupBy(static hole => hole.Par).OrderByDescending(static group => group.Key).Select(static group => group.ToArray()))
        {
            // A group takes between one stroke over and two under par per hole. With a score of
            // -9, four par 5 holes take 8 strokes under par and leave -1 for the par 4 holes.
            int par = group[0].Par, underPar = Math.Clamp(-remainingScore, -group.Length, group.Length * 2), count = group.Length;
            // In that example, strokes are 20 - 8 = 12 and putts 8 - 4 = 4, as at most one putt
            // per hole is saved. Bird points are split by hole count: of 10 points over 18 holes,
            // 4 holes get 2. The last group holds all remaining holes and so gets the points lost
            // to rounding.
            int strokes = count * par - underPar, putts = count * 2 - Math.Clamp(underPar, 0, count),
                birdPoints = remainingPoints * count / remainingHoles;
            (remainingScore, remainingHoles, remainingPoints) = (remainingScore + underPar, remainingHoles - count,
                remainingPoints - birdPoints);
            // Continuing the example, 8 under par on 4 holes gives 4 eagles, 8 perfect shots and a
            // pin distance of 240 - 96 = 144 tenths of a metre. Each stroke over par costs one
            // green in regulation. Chip-ins, aces and albatrosses aren't derived and keep their
            // default.
            yield return new CLUB_WAR_MEMBER_RECORD
            {
                charType = score.Golfer, userVexaKey = score.Player,
                recordData = new CLUB_WAR_MEMBER_RECORD_DATA
                {
                    mapType = (eCLUB_WAR_MEMBER_RECORD_MAP_TYPE)GetCourse(group[0]), parType = (eCLUB_WAR_MEMBER_RECORD_PAR_TYPE)par,
                    totalHoleCount = count,
                    totalUserScore = -underPar, totalShot = strokes, totalPerfectShot = Math.Min(count + underPar, strokes - putts),
                    totalPutt = putts, totalGIR = count - Math.Max(-underPar, 0), totalNearPin = count * 60 - underPar * 12,
                    totalFIR = par > 3 ? count - Math.Max(-underPar, 0) : 0,
                    totalEagle = Math.Max(underPar - count, 0), totalBirdPoint = birdPoints,
                },
            };
        }
    }
}
