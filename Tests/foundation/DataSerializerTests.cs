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

    class Part
    {
        public int a;
        [ProtoAddedMember(2)] public int b;
    }

    class First
    {
        public List<Part> parts = [];
        public int end;
    }

    sealed class Second : First
    {
        [ProtoAddedMember(1)] public string note = "fresh";
    }

    class OldPart
    {
        public int a;
    }

    class Old
    {
        public List<OldPart> parts = [];
        public int end;
    }

    sealed class Middle : Old
    {
        public string note = "";
    }

    /// <summary>Otherwise, a round that was left earlier couldn't be continued.</summary>
    [Fact]
    public void Saves_stay_readable_after_their_record_gains_fields()
    {
        var old = new Old { parts = [new() { a = 1 }, new() { a = 2 }], end = 3 };
        var back = new Second();
        Assert.True(DataSerializer.Deserialize(DataSerializer.Serialize(old), back));
        Assert.Equal((1, 2, 0, 3, "fresh"), (back.parts[0].a, back.parts[1].a, back.parts[1].b, back.end, back.note));

        Assert.True(DataSerializer.Deserialize(DataSerializer.Serialize(new Middle { parts = old.parts, end = 3, note = "kept" }), back));
        Assert.Equal((2, 3, "kept"), (back.parts[1].a, back.end, back.note));

        back.parts[1].b = 4;
        byte[] today = DataSerializer.Serialize(back);
        Assert.True(DataSerializer.Deserialize(today, back = new Second()));
        Assert.Equal((2, 4, "kept"), (back.parts[1].a, back.parts[1].b, back.note));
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
        var back = new Rich();
        Assert.True(DataSerializer.Deserialize(bytes, back));
        Assert.Equal((Small.Two, 41L, "", 0), (back.small, back.Sum, back.map[5].c, back.parts[1].d.Count));
        Assert.Equal((6f, 3), (back.grid[1, 2], back.grid.GetLength(1)));
        Assert.Equal([(sbyte)-1], back.bytes);
        Assert.Null(back.ignored);

        for (int length = 0; length < bytes.Length; length++) Assert.False(DataSerializer.Deserialize(bytes[..length], new Rich()));
    }

    sealed class Grid
    {
        public float[,] rows = new float[1, 1];
    }

    /// <summary>Recorded rounds come from other players.</summary>
    [Fact]
    public void A_grid_larger_than_the_data_is_refused()
    {
        const int side = 70_000;
        byte[] bytes = [.. DataSerializer.Serialize(new Grid())[..sizeof(int)], .. BitConverter.GetBytes(side),
            .. BitConverter.GetBytes(side), .. new byte[side]];
        Assert.False(DataSerializer.Deserialize(bytes, new Grid()));
    }

    sealed class Circle
    {
        public Circle? inner;
    }

    sealed class Timed
    {
        public DateTime time;
    }

    [Fact]
    public void Records_that_could_not_be_restored_are_refused()
    {
        Assert.Throws<ProtoException>(() => DataSerializer.Serialize(new Circle()));
        Assert.Throws<ProtoException>(() => DataSerializer.Serialize(new Timed()));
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
