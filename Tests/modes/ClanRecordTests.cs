/*
 * Checks how a clan's record list filters, adds up and sorts the holes its members have played.
 * The constructor loads one answer with three records and two names into a manager of its own,
 * because xUnit creates the class anew for each test. The tests then change the filters or the
 * sorting and read the outcome through ShownLines.
 */
using NetMessage;
using static Plumefrolic.ClubWarMemberRecordData;

namespace Plumefrolic.Tests;

/// <summary>
/// The holes of a member's golfer are filtered by course and par. The list shows one line, and only counts what the player has chosen.
/// </summary>
public sealed class ClanRecordTests
{
    readonly ClanWarRecordManager records = new();

    public ClanRecordTests()
    {
        var answer = new sGAME_ANS_CLUB_WAR_MEMBER_RECORD2
        {
            memberRecords = [CreateRecord(1, course: 1, par: 3, holes: 2, strokes: 7, putts: 4, fairways: 0),
                CreateRecord(1, course: 2, par: 4, holes: 2, strokes: 7, putts: 3, fairways: 1),
                CreateRecord(2, course: 1, par: 4, holes: 1, strokes: 4, putts: 2, fairways: 1)],
            totalCount = 3,
        };
        foreach ((long key, string name) in (ReadOnlySpan<(long, string)>)[(1, "Larks"), (2, "Wrens")])
        {
            var member = new CLUB_WAR_MEMBER_NAME { userVexaKey = key };
            member.teamName.Put(name);
            answer.memberNames.Add(member);
        }
        records.AddToBuffer(answer);
    }

    /// <summary>
    /// The score is stored relative to par: 7 strokes on two holes of par 3 give 7 - 3 * 2 = +1.
    /// </summary>
    static CLUB_WAR_MEMBER_RECORD CreateRecord(long player, int course, int par, int holes, int strokes, int putts, int fairways) => new()
    {
        userVexaKey = player, charType = eCHAR_TYPE.D02,
        recordData = new CLUB_WAR_MEMBER_RECORD_DATA
        {
            mapType = (eCLUB_WAR_MEMBER_RECORD_MAP_TYPE)course, parType = (eCLUB_WAR_MEMBER_RECORD_PAR_TYPE)par, totalHoleCount = holes,
            totalUserScore = strokes - par * holes, totalShot = strokes, totalPutt = putts, totalFIR = fairways,
        },
    };

    string ShownLines => string.Join("; ", records.MakeViewData().Select(static entry =>
        $"{entry.Name} {entry.GetText(Column.Holes)} {entry.GetText(Column.Strokes)} {entry.GetText(Column.Fairways)}"));

    [Fact]
    public void A_line_adds_up_what_counts()
    {
        // The +1 and -1 of Larks cancel over four holes, and one fairway on two par-4 holes gives
        // 50%. Sorting the pieces keeps the list's own order out of this check.
        Assert.Equal("Wrens 1 0.0 100.0%; Larks 4 0.0 50.0%", string.Join("; ", ShownLines.Split("; ").OrderDescending()));
        records.SetIncluded(HoleFilter.Par, 4, isIncluded: false);
        // Without par 4, +1 over two holes remains for Larks, and Wrens has no line left.
        Assert.Equal("Larks 2 +0.5 -", ShownLines); // no short hole has a fairway
        records.SetIncluded(HoleFilter.Course, 1, isIncluded: false);
        Assert.Equal("", ShownLines);
    }

    [Fact]
    public void A_second_touch_reverses_the_order()
    {
        records.SortBy(Column.Fairways);
        Assert.StartsWith("Wrens", ShownLines);
        records.SortBy(Column.Fairways);
        Assert.StartsWith("Larks", ShownLines);
    }
}
