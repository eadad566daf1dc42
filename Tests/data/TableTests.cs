using System.Numerics;
using NetMessage;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TableTests : WorldTest
{
    sealed class AllTypesRow
    {
        [ExcelKey("BOOL")] public bool Bool;
        [ExcelKey("CHAR")] public char Char;
        [ExcelKey("SBYTE")] public sbyte SByte;
        [ExcelKey("BYTE")] public eITEM_RANK Byte;
        [ExcelKey("SHORT")] public int Short;
        [ExcelKey("USHORT")] public ushort UShort;
        [ExcelKey("INT")] public int Int;
        [ExcelKey("UINT")] public long UInt;
        [ExcelKey("LONG")] public long Long;
        [ExcelKey("ULONG")] public ulong ULong;
        [ExcelKey("FLOAT")] public double Float;
        [ExcelKey("DOUBLE")] public double Double;
        [ExcelKey("DATE")] public long Date;
        [ExcelKey("TEXT")] public string Text = "";
        [ExcelKey("ENUM")] public eCHAR_TYPE Enum = eCHAR_TYPE.NONE;
        [ExcelKey("VECTOR")] public Vector3 Vector;
        [ExcelKey("LIST")] public float[] List = [];
        [ExcelKey("NAMES")] public eCHAR_TYPE[] Names = [];
        [ExcelKey("SCORE")] public short[] Scores = [];
        [ExcelKey("ABSENT")] public int Absent = 7;
    }

    const string ColumnTitles =
        "UNREAD:text,BOOL:bool,CHAR:char,SBYTE:sbyte,BYTE:byte,SHORT:short,USHORT:ushort,INT:int,UINT:uint,LONG:long,"
        + "ULONG:ulong,FLOAT:float,DOUBLE:double,DATE:date,TEXT:text,ENUM:eCHAR_TYPE,VECTOR:vector,LIST:float[],NAMES:eCHAR_TYPE[],"
        + "SCORE_1:short,SCORE_2:short\n";

    [Fact]
    public void Every_kind_of_column_is_packed_and_read()
    {
        using var content = new PackedContent(("tables/ALL.csv", ColumnTitles
            + "x,true,Ж,-128,5,-32768,65535,-2147483648,4294967295,-9223372036854775808,18446744073709551615,0.5,1e300,2025-03-01,"
            + "\"Say \"\"hi\"\",\nthen\",D03,\"1, 2.5,-3\",1 2.5,D01 D06,3,4\n"
            + ",,a,,,,,,,,,,,0001-01-01,,,0 0 0,0,,,\n"));
        Assert.Empty(content.Errors);

        List<AllTypesRow> rows = BinaryParser.StartLoadData<AllTypesRow>("all_DATA", autoArray: true);
        Assert.Equal(2, rows.Count);
        AllTypesRow row = rows[0];
        Assert.Equal((true, 'Ж', sbyte.MinValue, eITEM_RANK.LEGENDARY), (row.Bool, row.Char, row.SByte, row.Byte));
        Assert.Equal((short.MinValue, ushort.MaxValue, int.MinValue, uint.MaxValue), (row.Short, row.UShort, row.Int, row.UInt));
        Assert.Equal((long.MinValue, ulong.MaxValue, 0.5, 1e300), (row.Long, row.ULong, row.Float, row.Double));
        Assert.Equal(new DateTime(2025, 3, 1).Ticks, row.Date);
        Assert.Equal("Say \"hi\",\nthen", row.Text);
        Assert.Equal((eCHAR_TYPE.D03, new Vector3(1f, 2.5f, -3f)), (row.Enum, row.Vector));
        Assert.Equal([1f, 2.5f], row.List);
        Assert.Equal([eCHAR_TYPE.D01, eCHAR_TYPE.D06], row.Names);
        Assert.Equal([(short)3, (short)4], row.Scores);
        Assert.Equal(7, row.Absent);
        Assert.Equal((eCHAR_TYPE.NONE, 0, ""), (rows[1].Enum, rows[1].Int, rows[1].Text));
    }

    [Fact]
    public void Errors_in_a_table_are_reported_with_their_place()
    {
        using var content = new PackedContent(
            ("tables/BAD.csv", "ID:int,KIND:eCHAR_TYPE,LIST:bool[]\n1,D01,true\n\"2\nx\",D01,true\n300,D7,\n4,D01\n"),
            ("tables/TITLES.csv", "ID:whatever,NAME\n"));
        Assert.Equal(
            [
                "Content/tables/BAD.csv(3): column ID: '2\nx' isn't a valid Int32 (-2147483648 to 2147483647).",
                "Content/tables/BAD.csv(5): column KIND: eCHAR_TYPE has no 'D7'.",
                "Content/tables/BAD.csv(5): column LIST: a list needs at least one value: the game reads an empty one as 0.",
                "Content/tables/BAD.csv(6): column ID:int: 2 cells for 3 columns.",
                "Content/tables/TITLES.csv(1): column ID:whatever: there is no type 'whatever'.",
                "Content/tables/TITLES.csv(1): column NAME: a column title must be a name, a colon and a type.",
            ],
            content.Errors);
    }

    sealed class NamedRow
    {
        [ExcelKey("ID")] public int Id;
        [ExcelKey("NAME")] public string Name = "";
    }

    static readonly byte[] ExampleFile = Convert.FromHexString(
        "0000000000000000" + "0000" + "0200" + "0200" + "01000000" + "0000000000000000000000000000"
        + "02494409" + "044E414D4512" + "07000000" + "040041006200");

    [Fact]
    public void The_format_matches_its_documentation()
    {
        Assert.Equal(52, ExampleFile.Length);
        NamedRow row = Assert.Single(BinaryParser.LoadFileToList<NamedRow>(ExampleFile, "EXAMPLE"));
        Assert.Equal((7, "Ab"), (row.Id, row.Name));
    }

    [Fact]
    public void A_damaged_table_is_refused_entirely()
    {
        for (int length = 0; length < ExampleFile.Length; length++)
            Assert.Throws<InvalidDataException>(() => BinaryParser.LoadFileToList<NamedRow>(ExampleFile[..length], "EXAMPLE"));

        byte[] longText = [.. ExampleFile];
        longText[46] = 6;
        var exception = Assert.Throws<InvalidDataException>(() => BinaryParser.LoadFileToList<NamedRow>(longText, "EXAMPLE"));
        Assert.StartsWith("EXAMPLE, row 1, column NAME: ", exception.Message);

        byte[] manyRows = [.. ExampleFile];
        manyRows[17] = 0xFF;
        Assert.Throws<InvalidDataException>(() => BinaryParser.LoadFileToList<NamedRow>(manyRows, "EXAMPLE"));
    }

    /// <summary>Kind 0 stands for no value at all.</summary>
    [Fact]
    public void Empty_numbered_columns_take_no_place_among_the_others()
    {
        byte[] table = [.. ExampleFile[..32], .. Convert.FromHexString("0753434F52455F3100" + "0753434F52455F3207" + "0900")];
        Assert.Equal([(short)9], Assert.Single(BinaryParser.LoadFileToList<AllTypesRow>(table, "EXAMPLE", autoArray: true)).Scores);
    }

    /// <summary>The author of a table needn't know who reads it.</summary>
    [Fact]
    public void The_server_reads_an_empty_number_as_0_too() => Assert.Equal(0f, TableRow.Read("SKILL_TABLE")[0].Float("DISTANCE_VALUE"));
}
