using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class BannedWordTests
{
    [Theory]
    [InlineData("You Darn fool", "You **** fool")]
    [InlineData("darnation", "****ation")]
    [InlineData("heckle the wind", "****** the wind")]
    [InlineData("A fine drive", "A fine drive")]
    [InlineData("What a MISHIT, shit!", "What a MISHIT, ****!")]
    public void Banned_words_are_masked_wherever_they_stand(string text, string masked)
    {
        var table = new BannedWordTable("word\tlang\tcountry\tusage\ndarn\ten\t\tall\nshit\ten\t\tall\nheckle\ten\t\tname\n\n");
        Assert.Equal(masked, table.ApplyFilter(text, '*'));
    }

    [Fact]
    public void The_list_comes_from_the_server_and_is_kept_for_offline_starts()
    {
        using var pilot = new GamePilot(new PilotOptions(), static _ => { });
        pilot.StartServer();
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the banned words are loaded",
            static () => BannedWordManager.Instance.ApplyBannedWordsFilter("Mierda") == "******");
        pilot.Quit();
        WebDefine.InitAutoURL("");
        pilot.Start("Title");
        pilot.WaitUntil("the banned words are loaded",
            static () => BannedWordManager.Instance.ApplyBannedWordsFilter("Mierda") == "******");
        Assert.Empty(pilot.Errors);
    }
}
