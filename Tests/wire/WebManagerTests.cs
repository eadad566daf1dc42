using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>The web client before a server that writes down what it is asked, and fails on demand.</summary>
public sealed class WebManagerTests : WorldTest
{
    readonly HttpListener listener = new();
    readonly List<string> asked = [];

    public WebManagerTests()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            WebDefine.InitAutoURL($"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/");
        }
        listener.Prefixes.Add(WebDefine.CUR_URL);
        listener.Start();
        _ = Serve();
        LoginData.Instance.SetID(42, [], "token");
        LoginData.Instance.teamName = "ACE";
    }

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context = await listener.GetContextAsync();
            using var body = new StreamReader(context.Request.InputStream);
            string path = context.Request.RawUrl![1..];
            string question = path + await body.ReadToEndAsync();
            lock (asked) asked.Add(question);
            if (path.StartsWith("broken")) context.Response.StatusCode = 500;
            if (!path.StartsWith("empty")) context.Response.OutputStream.Write(Encoding.UTF8.GetBytes($"\"{path}\""));
            context.Response.Close();
        }
    }

    public override void Dispose()
    {
        listener.Close();
        WebDefine.InitAutoURL("");
        base.Dispose();
    }

    void Until(Func<bool> happened)
    {
        for (int i = 0; i < 1000 && !happened(); i++)
        {
            Loop.Step(1f / 30f);
            Thread.Sleep(2);
        }
        Assert.True(happened());
    }

    static void Ask(string path, List<string> told, bool skip = false) => WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient(path)
    {
        bShowErrWnd = false,
        bErrSkip = skip,
        onAnsCallback = answer => told.Add($"{answer}"),
        onErrCallback = _ => told.Add($"{path} failed"),
    });

    [Theory]
    [InlineData("broken", false, "first,broken failed")]
    [InlineData("broken", true, "first,broken failed,last")]
    [InlineData("empty", true, "first,empty failed,last")]
    [InlineData("second", false, "first,second,last")]
    public void Requests_wait_for_each_other_and_fall_with_the_one_before(string second, bool skip, string expected)
    {
        List<string> told = [];
        Ask("first", told);
        Ask(second, told, skip);
        Ask("last", told);
        Until(() => told.Count == expected.Split(',').Length);
        Assert.Equal(expected, string.Join(',', told));
        Ask("later", told);
        Until(() => told[^1] == "later");
    }

    public static TheoryData<Action<WebManager>, string> Questions => new()
    {
        { web => web.GAME_REQ_GAMERECORD(7, "Jay", _ => { }), "GAMERECORD/Jay/7/" },
        { web => web.GAME_REQ_COURSERECORD(7, "Jay", eCHAR_TYPE.ALL, _ => { }), "COURSERECORD/Jay/7/100/" },
        { web => web.GAME_REQ_SEARCH_CLUB_NAME("a/b?c é", _ => { }), "searchClubName/a%2Fb%3Fc%20%C3%A9" },
        { web => web.GAME_REQ_TEAMMATCH_RANKING(3, "week", _ => { }), "teamRank/getRanking/week/3/50" },
        { web => web.GAME_REQ_TEAMMATCH_PLAY_RECORD_LIST(3, 9, _ => { }), "teamRank/getPlayRecordList/ACE/42/3/9" },
        { web => web.GAME_REQ_OPEN_INVITATIONAL_RANK(new DateTime(2026, 5, 1).DBTIMESTAMP(), 1, 50, _ => { }), "OpenInvitational/Rank/20260501/1/50" },
        { web => web.GAME_REQ_TOUR_RANK([1, 2], _ => { }), """tourInfo/{"userId":"ACE","players":[1,2]}""" },
        { web => web.GAME_REQ_CHANGE_CLUB_MARK(5, 1, 2, _ => { }), """changeClubMark/{"clubUniqueId":"5","insideMark":1,"outsideMark":2}""" },
    };

    [Theory]
    [MemberData(nameof(Questions))]
    public void Addresses_carry_what_is_asked(Action<WebManager> ask, string expected)
    {
        ask(WebManager.Instance);
        Until(() => asked.Count > 0);
        Assert.Equal(expected, asked[0]);
    }
}
