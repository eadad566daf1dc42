using Engine;
using Interface;

namespace Plumefrolic.Tests;

/// <summary>The game's network hub, with a scene that records all messages.</summary>
public abstract class HubTest : WorldTest
{
    protected const float Frame = 1f / 30f;

    protected readonly List<string> told = [];
    protected readonly ListeningScene scene;

    protected HubTest()
    {
        CSceneMgr.Delete();
        scene = new ListeningScene(told);
        CSceneMgr.Instance.AddState(scene, true);
    }

    protected static CNetwork Network => CNetwork.Instance;

    public override void Dispose()
    {
        Network.DisconnetServer();
        CSceneMgr.Delete();
        base.Dispose();
    }

    /// <summary>Does what the root object does in each frame.</summary>
    protected static void Step(int frames = 1, float seconds = Frame)
    {
        for (int i = 0; i < frames; i++)
        {
            Loop.Step(seconds);
            Network.PreUpdateNetwork();
            Network.UpdateNetwork();
        }
    }

    protected string[] Told()
    {
        string[] heard = [.. told];
        told.Clear();
        return heard;
    }

    protected sealed class ListeningScene(List<string> told) : SceneBase("")
    {
        public bool Enabled { get; set; } = true;

        public override string? SceneResourceName => null;

        public override bool IsEnableNetworkUpdate() => Enabled;

        public override void onNetworkConnected(SESSION_TYPE type, bool bSuccess)
        {
            told.Add($"{type} {(bSuccess ? "connected" : "failed")}");
            if (bSuccess && type == SESSION_TYPE.MULTI) Network.GAME_REQ_MULTIPLAY_CHANNEL_ENTER();
        }

        public override void onNetworkClose(SESSION_TYPE type, int sendFailedType) => told.Add($"{type} closed {sendFailedType}");

        void OnGameAnsMultiplayChannelEnter(NetMessage.sGAME_ANS_MULTIPLAY_CHANNEL_ENTER msg) => told.Add("known");

        void OnGameAnsShopInfo(NetMessage.sGAME_ANS_SHOP_INFO msg) => told.Add($"shop {msg.err}");

        void OnGameAnsCostumeBookInfo(NetMessage.sGAME_ANS_COSTUME_BOOK_INFO msg) =>
            told.Add($"books {msg.costumeBookList.Count} {msg.costumeBookList[^1]}");

        void OnGameAnsCreateChar(NetMessage.sGAME_ANS_CREATE_CHAR msg) => told.Add($"character {msg.err}");

        void OnGameNotGameNextPlayer(NetMessage.sGAME_NOT_GAME_NEXT_PLAYER msg) => told.Add($"next {msg.nextShotPlayerVexaKey}");

        void OnGameNotGameShotTimeover(NetMessage.sGAME_NOT_GAME_SHOT_TIMEOVER msg) => throw new InvalidOperationException("Broken.");
    }
}
