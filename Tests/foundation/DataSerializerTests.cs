using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

public sealed class DataSerializerTests
{
    class Example
    {
        public int a = 7;
        public float b = 1.5f;
        public string c = "hi";
        public List<int> d = [1, 2];
        public bool e = true;
    }

    [Fact]
    public void The_bytes_match_the_documentation()
    {
        Assert.Equal("8EF5A0C0" + "07000000" + "0000C03F" + "0200000068006900" + "020000000100000002000000" + "01",
            Convert.ToHexString(DataSerializer.Serialize(new Example())));
    }

    class PartVersion3
    {
        public int a;
        [ProtoAddedMember(2)] public int b;
    }

    class BaseVersion3
    {
        public List<PartVersion3> parts = [];
        public int end;
    }

    sealed class Version3 : BaseVersion3
    {
        [ProtoAddedMember(1)] public string note = "fresh";
    }

    class PartVersion1
    {
        public int a;
    }

    class Version1
    {
        public List<PartVersion1> parts = [];
        public int end;
    }

    sealed class Version2 : Version1
    {
        public string note = "";
    }

    /// <summary>Otherwise, a round that was left earlier couldn't be continued.</summary>
    [Fact]
    public void Saves_stay_readable_after_their_record_gains_fields()
    {
        var version1 = new Version1 { parts = [new() { a = 1 }, new() { a = 2 }], end = 3 };
        var restored = new Version3();
        Assert.True(DataSerializer.Deserialize(DataSerializer.Serialize(version1), restored));
        Assert.Equal((1, 2, 0, 3, "fresh"), (restored.parts[0].a, restored.parts[1].a, restored.parts[1].b, restored.end, restored.note));

        Assert.True(DataSerializer.Deserialize(DataSerializer.Serialize(new Version2 { parts = version1.parts, end = 3, note = "kept" }),
            restored));
        Assert.Equal((2, 3, "kept"), (restored.parts[1].a, restored.end, restored.note));

        restored.parts[1].b = 4;
        byte[] newBytes = DataSerializer.Serialize(restored);
        Assert.True(DataSerializer.Deserialize(newBytes, restored = new Version3()));
        Assert.Equal((2, 4, "kept"), (restored.parts[1].a, restored.parts[1].b, restored.note));
    }

    enum Small : byte
    {
        None,
        Two = 2,
    }

    class Base
    {
        int own = 1;
        protected long shared = 2;

        public long Sum => own + shared;

        public void Set(long value) => shared = value;
    }

    sealed class Rich : Base
    {
        public Small small;
        public Dictionary<int, Example> map = [];
        public float[,] grid = new float[1, 1];
        public Example[] parts = [];
        public sbyte[] bytes = new sbyte[3];
        public string? absent;
        [ProtoIgnoreMember] public object? ignored;
    }

    [Fact]
    public void Nested_records_lists_and_inherited_fields_are_restored()
    {
        var rich = new Rich
        {
            small = Small.Two,
            map = { [5] = new Example { c = "" } },
            grid = new float[,] { { 1, 2, 3 }, { 4, 5, 6 } },
            parts = [new Example(), new Example { d = [] }],
            bytes = [-1],
            ignored = 5,
        };
        rich.Set(40);
        byte[] bytes = DataSerializer.Serialize(rich);
        var restored = new Rich();
        Assert.True(DataSerializer.Deserialize(bytes, restored));
        Assert.Equal((Small.Two, 41L, "", 0), (restored.small, restored.Sum, restored.map[5].c, restored.parts[1].d.Count));
        Assert.Equal((6f, 3), (restored.grid[1, 2], restored.grid.GetLength(1)));
        Assert.Equal([(sbyte)-1], restored.bytes);
        Assert.Null(restored.ignored);

        for (int length = 0; length < bytes.Length; length++) Assert.False(DataSerializer.Deserialize(bytes[..length], new Rich()));
    }

    /// <summary>
    /// The shapes of what players already have on their devices. If one is no longer known, a new field needs a
    /// <see cref="ProtoAddedMemberAttribute"/> with a higher version than all others. Saved records of the protocol can't gain any.
    /// </summary>
    [Theory]
    [InlineData(typeof(SingleRoundingData), 1003179160)]
    [InlineData(typeof(ReplayRoundData), -307096720)]
    [InlineData(typeof(DeckData), 1174920180)]
    [InlineData(typeof(TeamMatchLocalSaveData), -131671638)]
    [InlineData(typeof(TeamMatchData), 1005899623)]
    public void Rounds_and_teams_saved_earlier_stay_readable(Type record, int shape) =>
        Assert.NotNull(RecordShape.FindVersion(record, shape));

    sealed class Grid
    {
        public float[,] rows = new float[1, 1];
    }

    /// <summary>Recorded rounds come from other players.</summary>
    [Fact]
    public void A_grid_larger_than_the_data_is_refused()
    {
        const int rowCount = 70_000;
        byte[] bytes = [.. DataSerializer.Serialize(new Grid())[..sizeof(int)], .. BitConverter.GetBytes(rowCount),
            .. BitConverter.GetBytes(rowCount), .. new byte[rowCount]];
        Assert.False(DataSerializer.Deserialize(bytes, new Grid()));
    }

    sealed class SelfContainingRecord
    {
        public SelfContainingRecord? inner;
    }

    sealed class DateRecord
    {
        public DateTime time;
    }

    [Fact]
    public void Records_that_could_not_be_restored_are_refused()
    {
        Assert.Throws<ProtoException>(() => DataSerializer.Serialize(new SelfContainingRecord()));
        Assert.Throws<ProtoException>(() => DataSerializer.Serialize(new DateRecord()));
        Assert.Throws<ProtoException>(() => DataSerializer.Serialize(new Rich { absent = "set" }));
        Assert.Throws<ProtoException>(() => DataSerializer.Serialize(new Example { d = null! }));
    }

    [Fact]
    public void A_deep_copy_shares_nothing()
    {
        var rich = new Rich { map = { [5] = new Example() }, parts = [new Example()], ignored = 5 };
        rich.Set(40);
        Rich copy = CUtil.DeepCopy(rich);
        rich.map[5].d.Add(3);
        rich.parts[0].c = "changed";
        Assert.Equal((2, "hi", 41L), (copy.map[5].d.Count, copy.parts[0].c, copy.Sum));
        Assert.Null(copy.ignored);
    }
}
