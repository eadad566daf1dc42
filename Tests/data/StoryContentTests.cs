namespace Plumefrolic.Tests;

public sealed class StoryContentTests
{
    const string Scene = """
        # Two friends

        > enter D01_L plain
        D01_L: HELLO

        > enter P01_R plain
        > move P01_R NOD
        P01_R: HELLO_TOO
        """;

    const string LessonSteps = """
        TYPE:eQUEST_TYPE,ID:uint,VALUE:text,NEXT_ID:uint
        START_TUTORIAL,9001001,"ADDRESS,1",1
        SHOW_OBJECT,9001002,RING,1
        BUTTON_DISABLE,9001003,BTN_SHOT,1
        COLLISION_BALL_OBJECT2,9001004,"RING,9001006",9001005
        TUTORIAL_MESSAGE,9001005,"top,D01,HELLO",0
        TUTORIAL_MESSAGE,9001006,"top,D01,HELLO_TOO",0
        """;

    static IReadOnlyList<string> Check(string scene, string steps)
    {
        using var content = new PackedContent(
            ("story/scenes/MEETING.txt", scene), ("tables/TUTORIAL_9001_TABLE.csv", steps),
            ("texts/1_UI.csv", "KEY,ENG\nHELLO,Hello!\nHELLO_TOO,Hello too!"),
            ("icons/TALK/D01/D01_PLAIN.png", ""), ("icons/TALK/P01/P01_PLAIN.png", ""), ("caddies/moves.txt", "clip NOD 1"),
            ("characters/moves/lobby.txt", ""), ("characters/moves/results.txt", ""), ("tables/SOUND_TABLE.csv", "ID:text\nC01"),
            ("tables/ACT_TABLE.csv", "START_TALK_LINK:text,END_TALK_LINK:text\nMEETING,NULL"),
            ("tables/COMPULSORY_EVENT.csv", "EVENT_LINK:text"),
            ("tables/INGAME_TALK_TABLE.csv", "ANN_SHEET:text"),
            ("tables/TUTORIAL_INGAME_TABLE_MENU.csv", "TYPE:text,ID:int,VALUE:text,NEXT_ID:int"),
            ("tables/TUTORIAL_MARKER_TABLE.csv", "SCENE:text,NAME:text\nC01H01,RING"),
            ("tables/COURSE_TABLE.csv", "ID:uint,SCENE:text\n1010101,C01H01"),
            ("tables/STAGE_TABLE.csv", "ID:uint,TOTALHOLE:byte,DIF_1:uint,COURSE_1:uint\n9001,1,1,1010101"),
            ("screens/parts.xml", "<parts><part name=\"BTN_SHOT\"><node /></part></parts>"));
        return [.. content.Errors.Where(error => error.Contains("MEETING") || error.Contains("TUTORIAL_9001"))];
    }

    [Fact]
    public void Valid_scenes_and_lessons_pass() => Assert.Empty(Check(Scene, LessonSteps));

    [Theory]
    [InlineData("D01_L: HELLO", "D02_L: HELLO", 4, "D02_L isn't on stage.")]
    [InlineData("P01_R: HELLO_TOO", "P01_R: HELLO", 8, "'HELLO' is said twice.")]
    [InlineData("P01_R: HELLO_TOO", "P01_R: GOODBYE", 8, "there is no text 'GOODBYE'.")]
    [InlineData("enter D01_L plain", "enter D01_L wild", 3, "D01 has no face 'wild'.")]
    [InlineData("NOD", "FLY", 7, "P01 has no movement 'FLY'.")]
    [InlineData("move P01_R NOD", "send BgBlur C07", 7, "there is no picture of 'C07'.")]
    [InlineData("> move", "> bounce", 7, "there is no command 'bounce P01_R NOD'.")]
    public void An_error_in_a_scene_is_reported_at_its_line(string part, string replacement, int line, string fault) =>
        Assert.Contains($"Content/story/scenes/MEETING.txt({line}): {fault}", Check(Scene.Replace(part, replacement), LessonSteps));

    [Theory]
    [InlineData("9001006\",", "9001009\",", 5, "there is no step 9001009.")]
    [InlineData("HELLO\",0", "HELLO\",1", 7, null)]
    [InlineData("HELLO_TOO\",0", "HELLO_TOO\",1", 7, "NEXT_ID leads to the next row, but this lesson ends here.")]
    [InlineData("RING,1", "KITE,1", 3, "there is no 'KITE' on the lesson's hole.")]
    [InlineData("BTN_SHOT", "BTN_SHOOT", 4, "no screen has a button 'BTN_SHOOT'.")]
    [InlineData("RING,9001006\",9001005", "RING,9001006\",0", 6, "no step leads here.")]
    [InlineData("ADDRESS,1", "LOBBY_SCENE_ENTER,KITCHEN", 2, "there is no menu 'KITCHEN'.")]
    public void An_endless_lesson_is_reported(string part, string replacement, int line, string? fault)
    {
        IReadOnlyList<string> errors = Check(Scene, LessonSteps.Replace(part, replacement));
        if (fault is null) Assert.Empty(errors);
        else Assert.Contains($"Content/tables/TUTORIAL_9001_TABLE.csv({line}): {fault}", errors);
    }
}
