/*
 * Keeps plain integer sums for one member and golfer, and converts them to averages and
 * percentages only when they are read. The constructor takes the first record, and
 * ClanWarRecordManager.MakeViewData passes further ones of the same member and golfer to AddData.
 * After that, it sorts by GetValue, and the list's cells show GetText. Adding finished averages
 * instead would give a record of 1 hole the same weight as one of 18.
 */
namespace Plumefrolic;

/// <summary>A member's record with one golfer: the sums of all holes that aren't filtered out.</summary>
public sealed class ClubWarMemberRecordData(CLUB_WAR_MEMBER_RECORD record, string name)
{
    /// <summary>The figures, in the order in which the list shows them.</summary>
    public enum Column
    {
        /// <summary>
        /// The numbers of these columns are indexes into dataList and into the headings' Titles,
        /// and UIPopupClanWarRecord calculates with them. A change of order has to be made in all
        /// these places.
        /// </summary>
        Holes,
        Score,
        Strokes,
        Perfect,
        Putts,
        ChipIns,
        Greens,
        NearPin,
        Fairways,
        Aces,
        Albatrosses,
        Eagles,
        BirdPoints,
    }

    const int ParWithoutFairway = 3;

    const float UnitsPerMetre = 10f;

    readonly int[] dataList = GetFigures(record.recordData);

    /// <summary>The number of holes with a fairway to hit.</summary>
    int holeCountForFIR = CountHolesWithFairway(record.recordData);

    /// <summary>
    /// The par of all holes together: 4 holes of par 4 and 2 of par 3 give 16 + 6 = 22.
    /// </summary>
    int sumOfParCount = (int)record.recordData.parType * record.recordData.totalHoleCount;

    public long UserVexaKey => record.userVexaKey;

    public eCHAR_TYPE CharType => record.charType;

    public string Name => name;

    static int[] GetFigures(CLUB_WAR_MEMBER_RECORD_DATA data) =>
    [
        data.totalHoleCount, data.totalUserScore, data.totalShot, data.totalPerfectShot, data.totalPutt, data.totalChipin,
        data.totalGIR, data.totalNearPin, data.totalFIR,
        data.totalHoleInOne, data.totalAlbatross, data.totalEagle, data.totalBirdPoint,
    ];

    static int CountHolesWithFairway(CLUB_WAR_MEMBER_RECORD_DATA data) => (int)data.parType == ParWithoutFairway ? 0 : data.totalHoleCount;

    /// <summary>Adds more holes of the same player and golfer.</summary>
    public void AddData(CLUB_WAR_MEMBER_RECORD_DATA addedData)
    {
        int[] data = GetFigures(addedData);
        for (int i = 0; i < data.Length; i++) dataList[i] += data[i];
        holeCountForFIR += CountHolesWithFairway(addedData);
        sumOfParCount += (int)addedData.parType * addedData.totalHoleCount;
    }

    /// <summary>The value for display and sorting. Most figures are converted to a share or an average.</summary>
    public float GetValue(Column column)
    {
        // Swings are the strokes without the putts. With 80 strokes, 30 putts and 20 perfect
        // shots, the share is 20 of 50, or 40%.
        float sum = dataList[(int)column], holes = dataList[(int)Column.Holes],
            swings = dataList[(int)Column.Strokes] - dataList[(int)Column.Putts];
        // Strokes become the average distance from par: 75 strokes on 18 holes with a par sum of
        // 72 give 3 / 18, about 0.17.
        return column switch
        {
            Column.Strokes => Divide(sum - sumOfParCount, holes),
            Column.Perfect => Divide(sum * 100f, swings),
            Column.Putts or Column.BirdPoints => Divide(sum, holes),
            Column.Greens => Divide(sum * 100f, holes),
            Column.NearPin => Divide(sum / UnitsPerMetre, holes),
            Column.Fairways => Divide(sum * 100f, holeCountForFIR),
            _ => sum,
        };

        // Returns 0 for an empty divisor, because NaN or infinity would disturb the sorting.
        static float Divide(float part, float whole) => whole > 0f ? part / whole : 0f;
    }

    /// <summary>
    /// If only holes of par 3 are included, Fairways sorts as 0 but is shown as "-".
    /// </summary>
    public string GetText(Column column) => column switch
    {
        Column.Score => CUtil.GetParText(dataList[(int)column]),
        Column.Strokes => $"{GetValue(column):+0.0;-0.0;0.0}",
        Column.Putts => $"{GetValue(column):0.00}",
        Column.NearPin => DistanceUnits.GetDistanceString(GetValue(column), "0.00"),
        Column.Fairways when holeCountForFIR == 0 => "-",
        Column.Perfect or Column.Greens or Column.Fairways => $"{GetValue(column):0.0}%",
        Column.BirdPoints => $"{GetValue(column):0.0}",
        _ => CUtil.GetMoneyCommaString(dataList[(int)column]),
    };
}
