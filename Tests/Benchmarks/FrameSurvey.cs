using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;
using Q4.effect;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Plays the same drive repeatedly, alone and with everything that a round can show: four golfers with their caddies, trails, lasting
/// effects and bursts, name cards, boards and texts. Prints the cost of a frame in both cases, and which frames leave garbage.
/// </summary>
sealed class FrameSurvey
{
    public const string Argument = "--frames";

    const int DriveCount = 8;
    const int AimFrameCount = 150;

    static readonly eCHAR_TYPE[] OtherGolfers = [eCHAR_TYPE.D02, eCHAR_TYPE.D03, eCHAR_TYPE.D04];

    static readonly string[] LastingEffects =
        ["SKILL/BUBBLESHOT_LOOP", "SKILL/BURSTBACKSPIN_GLOW", "SKILL/ROCKETSHOT_FALL", "COURSESKILL/SKYCASTLE_TRAIL"];

    readonly GamePilot pilot;
    readonly Dictionary<string, Sample> samples = [];

    /// <summary>
    /// The frames of one phase in all drives: their processor time, which doesn't depend on other programs, and their garbage.
    /// </summary>
    sealed class Sample
    {
        public double Milliseconds;
        public List<long> Bytes = [];
    }

    FrameSurvey(GamePilot pilot) => this.pilot = pilot;

    /// <param name="drawsFrames">Also draws each frame. Without a graphics card, this hides all other costs.</param>
    public static void Run(bool drawsFrames)
    {
        using var pilot = new GamePilot(new PilotOptions(OpensWindow: drawsFrames), Console.WriteLine);
        pilot.EnterLobby();
        var survey = new FrameSurvey(pilot);
        for (int drive = 0; drive <= (drawsFrames ? 1 : DriveCount); drive++)
        {
            survey.MeasureDrive("alone", crowd: false);
            survey.MeasureDrive("crowded", crowd: true);
            if (drive == 0) survey.samples.Clear(); // the first drives are only a warm-up
        }
        foreach (string moment in (string[])["aiming", "flying"])
            Console.WriteLine(
                $"{moment}: crowded / alone {survey.PrintSample(moment + " crowded") / survey.PrintSample(moment + " alone"):0.00}");
    }

    /// <returns>Milliseconds per frame.</returns>
    double PrintSample(string moment)
    {
        Sample sample = samples[moment];
        int count = sample.Bytes.Count, garbageFrames = sample.Bytes.Count(static bytes => bytes > 0);
        Console.WriteLine($"{moment,16}: {count} frames, {sample.Milliseconds / count:0.000} ms each; "
            + $"{100.0 * garbageFrames / count:0.0} % leave garbage, {sample.Bytes.Sum() / Math.Max(garbageFrames, 1)} bytes each");
        return sample.Milliseconds / count;
    }

    void MeasureDrive(string company, bool crowd)
    {
        PlacedShot.StartRound(pilot);
        PlacedShot.Strike(pilot); // the first shot on a hole prepares what all others reuse
        PlacedShot.PlaceBall(0f);
        if (crowd) AddCrowd();
        pilot.WaitSeconds(2f);
        int framesLeft = AimFrameCount;
        Measure("aiming " + company, () => framesLeft-- > 0);
        CPlayer golfer = PlacedShot.Golfer;
        golfer.ShotButtonAction();
        if (golfer.PlayerState == PLAYERSTATE.PS_AIM) golfer.ShotButtonAction();
        pilot.WaitSilently("the gauge can be stopped", static () => CGauge.Instance.IsGaugeShotAble());
        CGauge.Instance.ChangeCursorTime(eIMPACT_ZONE.PERFECT, 0f, true);
        golfer.ShotButtonAction();
        pilot.WaitSilently("the ball is on its way", () => golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Measure("flying " + company, () => golfer.PlayerState == PLAYERSTATE.PS_SHOT);
    }

    void Measure(string moment, Func<bool> shouldContinue)
    {
        if (!samples.TryGetValue(moment, out Sample? sample)) samples[moment] = sample = new Sample();
        TimeSpan start = Environment.CpuUsage.TotalTime;
        while (shouldContinue())
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            pilot.Step();
            sample.Bytes.Add(GC.GetAllocatedBytesForCurrentThread() - bytes);
        }
        sample.Milliseconds += (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
    }

    /// <summary>Places the other golfers around the tee, and shows everything that can be shown.</summary>
    static void AddCrowd()
    {
        RoomManager room = RoomManager.Instance;
        Vector3 tee = PlacedShot.Golfer.m_sBallSourcePosition;
        foreach (eCHAR_TYPE character in OtherGolfers)
        {
            var player = new NetAIPlayer(character, (int)character + 1);
            room.AddPlayer(player);
            CPlayer other = CPlayerManager.GenerateInGamePlayer(player);
            float angle = (int)character * 1.3f;
            other.SetPosition(CTerrain.Instance.GetTerrainHeightPosition(tee + new Vector3(MathF.Sin(angle), 0f, MathF.Cos(angle)) * 4f));
            other.SetState(PLAYERSTATE.PS_AIM);
            other.ShowPlayerObject(true);
        }
        foreach (string effect in LastingEffects) EffectTriggerImpact.Instance!.Play(effect, tee);
        foreach (INGAMEEFFECT burst in Enum.GetValues<INGAMEEFFECT>())
            if (burst < INGAMEEFFECT.IGE_HOLE_ALBATROSS) CEffectManager.Instance!.Play(burst);
        CSimBall.Instance?.StopSimulation();
        ShowPanels(room);
    }

    static void ShowPanels(RoomManager room)
    {
        UIInGame hud = UIWindowManager.Instance!.InGame!;
        hud.CurrentUINameCardGroup!.IsActive = false;
        UI_NameCardGroupMulti cards = CreatePanel<UI_NameCardGroupMulti>("UI_NameCardMulti");
        cards.Init();
        cards.IsActive = true;
        CreatePanel<UIHoleStartLeaderBoard>("UI_InGame_SINGLE_LeaderBoard").IsActive = true;
        foreach (NetPlayer player in room.Players) cards.SetEmoticon(player.userVexaKey, 600003);
        hud.GetGameUI<UIIngameShow>()!.ShowRemainDistance(12.5f, 0f);
        hud.GetGameUI<UIPetInfo>()!.ShowTalk(popup: true, "CADDIE_ADVICE_01");
    }

    static T CreatePanel<T>(string template) where T : UIGameBase
    {
        UIRect root = UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        SceneObject newObject = CEngine.ShowPrefabUI(root, template, PathData.UI_PREFAB_PATH, setactive: true)!;
        newObject.Active = false;
        return newObject.Get<T>()!;
    }
}
