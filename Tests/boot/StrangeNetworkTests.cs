using System.Net;
using System.Text;
using AssetBundles;
using Engine;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>Something on the way, such as a hotel's login page, answers every request instead of the servers.</summary>
public sealed class StrangeNetworkTests : IDisposable
{
    readonly HttpListener network = LocalPorts.StartServer();
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose()
    {
        network.Close();
        pilot.Dispose();
    }

    [Theory]
    [InlineData("<html>Welcome to the Grand Hotel!")]
    [InlineData("{}")]
    [InlineData($"<db><WEB><URLs REV='{DeliveryPaths.Revision}' SERVER='nowhere'/></WEB></db>")]
    [InlineData($"<db><Data><URLs REV='{DeliveryPaths.Revision}' ServerType='ALL_SERVER' Link='nowhere/'/></Data></db>")]
    public void The_game_starts_whatever_answers_in_the_servers_place(string answer)
    {
        WebDefine.InitAutoURL(StartAnswering(answer));
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the player is asked whether to try again", static () => SceneObject.Find("PatchCancel") is not null);
        pilot.WaitSeconds(0.3f);
        pilot.Tap("PatchCancel");
        pilot.WaitUntil("there is no login", static () => UI_Login.Instance?.m_descText.TextKey == "UI_MAINTENANCE");
        Assert.True(UI_Login.Instance!.m_btnLogin.Active);
    }

    /// <summary>The content is older or newer than the game, so its screens would lack what this game needs.</summary>
    [Fact]
    public void A_server_with_another_games_content_does_not_delay_the_start()
    {
        WebDefine.InitAutoURL(StartAnswering("<db><Asset><URLs REV='rev0' Link='nowhere/'/></Asset></db>", DeliveryPaths.ScriptInfo));
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the game goes on or asks", static () => UI_Login.Instance is not null
            || SceneObject.Find("PatchCancel") is not null);
        Assert.NotNull(UI_Login.Instance);
    }

    /// <param name="pathWithContent">The end of the only path that exists. Empty if all do.</param>
    string StartAnswering(string answer, string pathWithContent = "")
    {
        _ = AnswerRequests();
        return network.Prefixes.Single().TrimEnd('/');

        async Task AnswerRequests()
        {
            while (network.IsListening)
            {
                HttpListenerContext context = await network.GetContextAsync();
                if (!context.Request.Url!.AbsolutePath.EndsWith(pathWithContent, StringComparison.Ordinal))
                    context.Response.StatusCode = 404;
                context.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: false);
            }
        }
    }
}
