/*
 * Gives hub tests a fresh scene manager whose single added scene writes what it receives into a
 * shared list of strings. A test sends or pushes messages, calls Step to let the hub deliver them,
 * and compares TakeEvents with the expected lines. Nothing is recorded for a message without a
 * handler in the scene.
 */
using Engine;
using Interface;

namespace Plumefrolic.Tests;

/// <summary>The game's network hub, with a scene that records all messages.</summary>
public abstract class HubTest : WorldTest
{
    protected const float Frame = 1f / 30f;

    protected readonly List<string> events = [];
    protected readonly RecordingScene scene;

    /// <summary>
    /// Deleting the manager first keeps scenes of an earlier test from receiving this test's
    /// messages.
    /// </summary>
    protected HubTest()
    {
        CSceneMgr.Delete();
        scene = new RecordingScene(events);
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
        // The loop advances before the network does, so whatever falls due in this frame precedes
        // its messages.
        for (int i = 0; i < frames; i++)
        {
            Loop.Step(seconds);
            Network.PreUpdateNetwork();
            Network.UpdateNetwork();
        }
    }

    /// <summary>
    /// Taking also empties the list, so a later check sees only what came after this one.
    /// </summary>
    protected string[] TakeEvents()
    {
        string[] taken = [.. events];
        events.Clear();
        return taken;
    }

    protected sealed class RecordingScene(List<string> events) : SceneBase("")
    {
        public bool Enabled { get; set; } = true;

        public override string? SceneResourceName => null;

        public override bool IsEnableNetworkUpdate() => Enabled;

        public override void onNetworkConnected(SESSION_TYPE type, bool bSuccess)
        {
            events.Add($"{type} {(bSuccess ? "connected" : "failed")}");
            // Entering the channel is the scene's reaction to the connection; its answer appears
            // as "known".
            if (bSuccess && type == SESSION_TYPE.MULTI) Network.GAME_REQ_MULTIPLAY_CHANNEL_ENTER();
        }

        public override void onNetworkClose(SESSION_TYPE type, int sendFailedType) => events.Add($"{type} closed {sendFailedType}");

        void OnGameAnsMultiplayChannelEnter(NetMessage.sGAME_ANS_MULTIPLAY_CHANNEL_ENTER msg) => events.Add("known");

        void OnGameAnsShopInfo(NetMessage.sGAME_ANS_SHOP_INFO msg) => events.Add($"shop {msg.err}");

        void OnGameAnsCostumeBookInfo(NetMessage.sGAME_ANS_COSTUME_BOOK_INFO msg) =>
            events.Add($"books {msg.costumeBookList.Count} {msg.costumeBookList[^1]}");

        void OnGameAnsCreateChar(NetMessage.sGAME_ANS_CREATE_CHAR msg) => events.Add($"character {msg.err}");

        void OnGameNotGameNextPlayer(NetMessage.sGAME_NOT_GAME_NEXT_PLAYER msg) => events.Add($"next {msg.nextShotPlayerVexaKey}");

        /// <summary>
        /// Throws on purpose, to show that later messages still arrive.
        /// </summary>
        void OnGameNotGameShotTimeover(NetMessage.sGAME_NOT_GAME_SHOT_TIMEOVER msg) => throw new InvalidOperationException("Broken.");
    }
}
