using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class TemplateTests : WorldTest
{
    public sealed class Board : Component
    {
        public Label Title = null!;
        public Label[] Rows = null!;
        public SceneObject Seal = null!;
        [Optional] public SceneObject? Extra;
        public UIEvent Pressed = new();
        public List<Line> Lines = [];
        public int Presses;

        public bool WasTitleSet;

        protected override void OnCreated() => WasTitleSet = Title != null;

        public void Press(int count) => Presses += count;
    }

    public sealed class Label : Component
    {
        public string Text = "";
        public Color Color;
    }

    [TemplateRecord]
    public sealed class Line
    {
        public float Width;
        public string Name = "";
    }

    const string Parts = """
        <parts>
          <color name="sun" value="#FFC736" />
          <part name="label">
            <node size="100 20"><Label Text="{text}" Color="{color|sun}" /></node>
          </part>
          <part name="framed"><node rect="10 20 200 100"><node id="frame" /><slot /></node></part>
          <part name="pair">
            <node id="pair">
              <Board Title="#one" Rows="#one #two {third}" Seal="#pair" Pressed="Board.Press(1); #pair:Board.Press(2)" />
              <label id="one" text="1" /><label id="two" text="2" />
            </node>
          </part>
        </parts>
        """;

    const string BoardXml = """
        <node name="Board" anchor="fill">
          <Board Seal="#seal" Pressed="Board.Press(2); #board2:Board.Press(3)">
            <Lines><Line Width="2" Name="a" /><Line Width="3" Name="b" /></Lines>
          </Board>
          <label field="Title" text="Hello" />
          <framed anchor="right top">
            <label field="Rows" text="one" color="#FF0000" />
            <label field="Rows" text="two" />
          </framed>
          <node id="seal" name="Seal" active="false" />
          <node id="board2"><Board Title="#seal2" Rows="#seal2" Seal="#seal2" /><label id="seal2" text="x" /></node>
        </node>
        """;

    public TemplateTests()
    {
        ComponentTypes.AddAssembly(typeof(TemplateTests).Assembly);
        Template.Parts = new PartLibrary();
        var faults = new List<TemplateFault>();
        Template.Parts.Add("parts.xml", Parts, faults);
        Assert.Empty(faults);
    }

    static SceneObject CreateObject(string xml)
    {
        var faults = new List<TemplateFault>();
        Template template = Template.Read("board.xml", xml, faults);
        Assert.Empty(faults);
        return template.Create();
    }

    [Fact]
    public void A_template_fills_fields_before_its_components_wake()
    {
        SceneObject newObject = CreateObject(BoardXml);
        Board board = newObject.Get<Board>()!;
        board.Pressed.Raise();

        Assert.True(board.WasTitleSet);
        Assert.Equal("Hello", board.Title.Text);
        Assert.Equal(Color.Parse("FFC736"), board.Title.Color);
        Assert.Equal(["one", "two"], board.Rows.Select(row => row.Text));
        Assert.Equal("Seal", board.Seal.Name);
        Assert.Equal([2f, 3f], board.Lines.Select(line => line.Width));
        Assert.Equal(2, board.Presses);
        Assert.Equal(3, newObject.GetAllInChildren<Board>()[1].Presses);
    }

    [Fact]
    public void References_in_a_part_stay_within_its_copy_and_given_ones_lead_outside()
    {
        SceneObject newObject = CreateObject("""<node><label id="two" text="outside" /><pair third="#two" /><pair third="#two" /></node>""");
        foreach (Board board in newObject.GetAllInChildren<Board>())
        {
            board.Pressed.Raise();
            Assert.Equal(["1", "2", "outside"], board.Rows.Select(row => row.Text));
            Assert.Equal(3, board.Presses);
            Assert.Same(board.Object, board.Seal);
        }
    }

    [Fact]
    public void A_rectangle_keeps_its_distance_from_its_anchored_edges()
    {
        UIRect root = CreateObject(BoardXml).Rect;
        root.AnchorMin = root.AnchorMax = new Vector2(0.5f);
        root.Resize(1338, 740);
        UIRect framed = ((UIRect)root.Child(1));

        Vector3 corner =
            framed.ToWorldPoint(new Vector3(framed.Bounds.Right, framed.Bounds.Top, 0)) - root.ToWorldPoint(
                new Vector3(root.Bounds.Right, root.Bounds.Top, 0));
        AssertNear(new Vector3(10 + 200 - 1138, -20, 0), corner, 0.01f);
        Assert.Equal(new Vector2(200, 100), framed.Size);
    }

    [Fact]
    public void A_copy_refers_to_its_own_parts()
    {
        SceneObject first = CreateObject(BoardXml);
        SceneObject second = first.Copy(null);
        Board copy = second.Get<Board>()!;
        copy.Title.Text = "Changed";
        copy.Lines[0].Width = 9;
        copy.Pressed.Raise();

        Assert.Equal("Hello", first.Get<Board>()!.Title.Text);
        Assert.Equal(2f, first.Get<Board>()!.Lines[0].Width);
        Assert.Equal(0, first.Get<Board>()!.Presses);
        Assert.Same(second.Transform.Child(0).Object.Get<Label>(), copy.Title);
    }

    [Theory]
    [InlineData("<node><Bord /></node>", "Unknown component 'Bord'.")]
    [InlineData("<node><Label Txt='a' /></node>", "Label has no field 'Txt'.")]
    [InlineData("<node><Label Color='blu' /></node>", "Label.Color (Color) can't be 'blu'.")]
    [InlineData("<node>\n<Board Title='#gone' Rows='' Seal='#a'/><node id='a'/></node>", "Board.Title: no object has the id 'gone'.")]
    [InlineData("<node><Board Title='#a' Rows='' Seal='#a'/><node id='a'/></node>", "Board.Title needs an object with a Label.")]
    [InlineData("<node><Board Rows='' Seal='#a'/><node id='a'/></node>", "Board.Title isn't set.")]
    [InlineData("<node><Board Rows='' Seal='#a'/><label id='a' field='Title' text=''/><label field='Title' text=''/></node>",
        "Board.Title already has an object.")]
    [InlineData("<node><Board Title='#a' Rows='' Seal='#a' Pressed='Board.Pres(1)'/><label id='a' text=''/></node>",
        "Board.Pressed: Board has no method Pres for this argument.")]
    [InlineData("<node><label /></node>", "Part 'label' needs 'text' (parts.xml).")]
    [InlineData("<node><label text='' colour='sun' /></node>", "Part 'label' has no parameter 'colour'.")]
    [InlineData("<node layer='Cellar' />", "There is no layer 'Cellar'.")]
    [InlineData("<node rect='1 2 3' />", "'rect' needs 4 numbers, not '1 2 3'.")]
    public void Errors_are_reported_with_their_place(string xml, string message)
    {
        var faults = new List<TemplateFault>();
        Template.Read("board.xml", xml, faults);
        Assert.Contains(faults, fault => fault.Message == message && fault.File == "board.xml"
            && fault.Line == (xml.Contains('\n') ? 2 : 1));
    }
}
