/*
 * Pins down the byte layout of the messages: field order, record sizes, round trips, damaged input
 * and the pairing of requests with answers. The layout tests compare serialized records with
 * literal bytes and with a table of sizes. The round trip fills each catalogued record by
 * reflection, through FillFields and CreateValue, which call each other for nested records.
 * Because it compares only the client's writer with its own reader, the literal bytes and sizes
 * are what catch a mistake that both share.
 */
using System.Collections;
using System.Reflection;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class RecordTests
{
    /// <summary>
    /// The serialized form of the one mission built in the first test. Other tests cut it short or
    /// overwrite the list count, four bytes at offset 3, so a change of layout has to be carried
    /// over to those offsets too.
    /// </summary>
    static readonly byte[] DailyMissions =
    [
        0, 0, 0, 1, 0, 0, 0, 7, 0, 0, 0, 1, 3, 0, 0, 0, 0xE8, 7, 5, 0, 1, 0, 9, 0, 0x1E, 0, 0, 0, 0, 0, 0, 0,
    ];

    [Fact]
    public void A_message_consists_of_its_fields_in_order()
    {
        var team = new sGAME_REQ_CREATE_TEAM_NAME { leaderCharIndex = eCHAR_TYPE.D03 };
        "Eagle".CopyTo(team.teamName);
        byte[] bytes = PacketSerializer.Serialize(team);
        // The name has a fixed 60 bytes at two per character, low byte first, whatever its text.
        // "Eagle" uses ten of them, the rest stay zero, and the enum follows as a single byte at
        // offset 60.
        Assert.Equal(61, bytes.Length);
        Assert.Equal("4500610067006C0065", Convert.ToHexString(bytes.AsSpan(0, 9)));
        Assert.All(bytes[10..60], value => Assert.Equal(0, value));
        Assert.Equal(2, bytes[60]);

        var missions = new sGAME_ANS_MISSION_DAILY_INFO();
        missions.missionDailyInfo.Add(new MISSION_DAILY_INFO
        {
            missionID = 7,
            isComplete = true,
            missionCount = 3,
            startDate = new DBTIMESTAMP { year = 2024, month = 5, day = 1, hour = 9, minute = 30 },
        });
        Assert.Equal(DailyMissions, PacketSerializer.Serialize(missions));
    }

    [Fact]
    public void Shared_records_have_the_sizes_the_servers_expect()
    {
        string sizes = Path.Combine(AppContext.BaseDirectory, "wire", "RecordSizes.csv");
        var mismatches = new List<string>();
        foreach (string line in File.ReadLines(sizes))
        {
            string[] cells = line.Split(',');
            // The table separates a nested type from its outer one with a dot, whereas reflection
            // expects a plus. A name that matches no type makes CreateInstance throw, so a renamed
            // record stops the test.
            Type record = typeof(DBTIMESTAMP).Assembly.GetType("NetMessage." + cells[0].Replace('.', '+'))!;
            // A new instance has its default contents, so the sizes in the table have to be those
            // of a record nobody has filled.
            int size = PacketSerializer.Serialize(Activator.CreateInstance(record)!).Length;
            // Mismatches are gathered first so that one run reports them together.
            if (size != int.Parse(cells[1])) mismatches.Add($"{line}, not {size}");
        }
        Assert.Empty(mismatches);
    }

    /// <summary>Every field of every message gets a different value, so that a skipped or swapped field is noticed.</summary>
    [Fact]
    public void Every_message_survives_a_round_trip()
    {
        foreach (Type type in MessageCatalog.AllRecords)
        {
            int nextValue = 0;
            var record = (AsyncSocketClass)Activator.CreateInstance(type)!;
            FillFields(record, ref nextValue);
            byte[] bytes = PacketSerializer.Serialize(record);
            var restored = (AsyncSocketClass)Activator.CreateInstance(type)!;
            // An exception becomes a text with the type's name, which Assert.Null then shows;
            // success gives null.
            Assert.Null(Record.Exception(() => PacketSerializer.Read(restored, bytes)) is { } exception
                ? $"{type.Name}: {exception.Message}"
                : null);
            // Comparing the bytes written again avoids the need for equality on the records. An
            // empty result would pass that trivially, hence the next check, which allows it only
            // for a type without public fields.
            Assert.True(bytes.AsSpan().SequenceEqual(PacketSerializer.Serialize(restored)), type.Name);
            Assert.True(bytes.Length > 0 || type.GetFields().Length == 0, type.Name);
        }
    }

    /// <summary>
    /// The record is passed as an object, so a struct is changed inside its box; CreateValue
    /// returns that same box and the caller's SetValue copies it back into the field.
    /// </summary>
    static void FillFields(object record, ref int nextValue)
    {
        foreach (FieldInfo field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(record, CreateValue(field.FieldType, field.GetValue(record), ref nextValue));
    }

    static object CreateValue(Type type, object? currentValue, ref int nextValue)
    {
        // Runs from 1 to 120 and starts over, so a number is never 0, which a skipped field would
        // also show, and fits into a signed byte. After 120 comes 120 % 120 + 1 = 1.
        nextValue = nextValue % 120 + 1;
        if (type == typeof(bool)) return nextValue % 2 == 0;
        if (type.IsEnum) return Enum.ToObject(type, nextValue);
        if (type == typeof(char)) return (char)nextValue;
        if (type.IsPrimitive) return Convert.ChangeType(nextValue, type);
        if (currentValue is Array { Rank: 1 } array)
        {
            for (int i = 0; i < array.Length; i++) array.SetValue(CreateValue(type.GetElementType()!, array.GetValue(i), ref nextValue), i);
            return array;
        }
        // Arrays are lists too, but have a fixed size and would throw on Add. An array of more
        // than one dimension therefore falls through to the end and keeps its contents.
        if (currentValue is IList list and not Array)
        {
            Type element = type.GetGenericArguments()[0];
            // Two elements, so that a wrong element size or order shows up in the second.
            for (int i = 0; i < 2; i++) list.Add(CreateValue(element, Activator.CreateInstance(element), ref nextValue));
            return list;
        }
        if (currentValue is not Array) FillFields(currentValue!, ref nextValue);
        return currentValue!;
    }

    [Fact]
    public void A_truncated_message_reads_as_zero_and_an_absurd_count_is_refused()
    {
        var missions = new sGAME_ANS_MISSION_DAILY_INFO();
        // The cut falls behind the first byte of missionCount, so the mask compares only that
        // byte. The date lies wholly behind the cut and reads as year 0.
        PacketSerializer.Read(missions, DailyMissions.AsSpan(0, 13));
        Assert.Equal((7, true, 3, 0), (missions.missionDailyInfo[0].missionID, missions.missionDailyInfo[0].isComplete,
            missions.missionDailyInfo[0].missionCount & 0xFF, missions.missionDailyInfo[0].startDate.year));

        // Even 2 is refused, because the bytes hold a single mission: a count is not padded with
        // zeros the way a cut field is.
        foreach (int count in new[] { -1, int.MaxValue, 2 })
        {
            byte[] damagedBytes = [.. DailyMissions];
            BitConverter.TryWriteBytes(damagedBytes.AsSpan(3), count);
            Assert.Throws<WireException>(() => PacketSerializer.Read(new sGAME_ANS_MISSION_DAILY_INFO(), damagedBytes));
        }
    }

    /// <summary>
    /// The campus pair has its last two words in different order and must still match. A request
    /// without an answer gives null, which the nullable cast lets the same assertion cover.
    /// </summary>
    [Theory]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO, eSERVER_GAME_ANS.GAME_ANS_SHOP_INFO)]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_CLUB_WAR_MAIN, eSERVER_GAME_ANS.GAME_ANS_CLUB_WAR_MAIN)]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_CAMPUS_OPEN_PLACE, eSERVER_GAME_ANS.GAME_ANS_CAMPUS_PLACE_OPEN)]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_GAME_SHOT1, null)]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_KEEPALIVE, null)]
    public void Answers_are_found_by_name(eSERVER_GAME_REQ request, eSERVER_GAME_ANS? answer) =>
        Assert.Equal((short?)answer, MessageCatalog.AnswerTo(request)?.Value);
}
