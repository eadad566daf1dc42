using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The golfers' own models: what they wear, hold and do.</summary>
public sealed class GolferModelTests : WorldTest
{
    static readonly int[] OwnClothes = [0, 0, 0, 0];

    /// <summary>All golfers who can be in a team.</summary>
    static readonly eCHAR_TYPE[] Golfers = [.. GolferRoster.StartingGolfers, eCHAR_TYPE.D06];

    public GolferModelTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        RayWorld.Current = new RayWorld();
    }

    public override void Dispose()
    {
        base.Dispose();
        RayWorld.Current = new RayWorld();
        Assets.Clear();
    }

    static void Wait(float seconds)
    {
        for (float time = 0f; time < seconds; time += 0.1f) Loop.Step(0.1f);
    }

    static CPlayerOutGame CreateGolfer(eCHAR_TYPE type)
    {
        CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(null, type, OwnClothes, Vector3.Zero, Vector3.Zero, null, 0);
        golfer.LoadClubs(Enumerable.Range(1, 4).Select(group => new ClubObject((eCLUB_GROUP)group)));
        return golfer;
    }

    public static TheoryData<eCHAR_TYPE, eCLUB_GROUP, PLAYERANIMATION> Swings()
    {
        var swings = new TheoryData<eCHAR_TYPE, eCLUB_GROUP, PLAYERANIMATION>();
        foreach (eCHAR_TYPE type in Golfers)
        {
            swings.Add(type, eCLUB_GROUP.CG_DRIVER, PLAYERANIMATION.PA_DRIVER_DOWNSWING);
            swings.Add(type, eCLUB_GROUP.CG_IRON, PLAYERANIMATION.PA_IRON_DOWNSWING);
            swings.Add(type, eCLUB_GROUP.CG_WEDGE, PLAYERANIMATION.PA_WEDGE_DOWNSWING);
            swings.Add(type, eCLUB_GROUP.CG_PUTTER, PLAYERANIMATION.PA_PUTTERLONG_DOWNSWING);
        }
        return swings;
    }

    /// <summary>The rules launch the ball a third of a second into the downswing, from the position in the golfer's table.</summary>
    [Theory]
    [MemberData(nameof(Swings))]
    public void Every_club_meets_the_ball_as_it_leaves_for_left_handers_too(eCHAR_TYPE type, eCLUB_GROUP group, PLAYERANIMATION downswing)
    {
        CPlayerOutGame golfer = CreateGolfer(type);
        Transform club = golfer.GetClubObjects()[(int)group]!.Transform;
        Transform head = club.Object.GetAllInChildren<Transform>().Find(static part => part.Object.Name.EndsWith("_HEAD_EFFDUMMY"))!;
        Vector3 ball = GolferStance.Instance.GetBallPosition(type, group);
        foreach (bool isMirrored in new[] { false, true })
        {
            golfer.SetMirrorState(isMirrored);
            golfer.PlayAnimation(downswing, crossfade: false, replay: true);
            golfer.PlayAnimation(downswing, crossfade: false, replay: true, normalizedtime: 0.33333f / golfer.AnimationLength);
            Vector3 expected = isMirrored ? ball with { X = -ball.X } : ball;
            Assert.InRange(Vector3.Distance(expected, head.Position), 0.03f, 0.085f);
        }
    }

    [Fact]
    public void Clothes_follow_the_body_and_change_only_when_they_differ()
    {
        CPlayerOutGame golfer = CreateGolfer(eCHAR_TYPE.D01);
        SkinnedRenderer FindShirt() => golfer.Object.GetAllInChildren<SkinnedRenderer>().Single(part => part.Object.Name == "D01M001BODY");
        SkinnedRenderer shirt = FindShirt();
        Assert.All(shirt.Joints, joint => Assert.Same(golfer.m_sPlayerObject!.Transform.FindDescendant(joint.Object.Name), joint));
        Assert.True(golfer.SetFashion(FASHIONTYPE.FT_BODY, 0, 0, 0, true));
        Assert.Same(shirt, FindShirt());
        Assert.True(golfer.SetFashion(FASHIONTYPE.FT_BODY, 77, 0, 0, true));
        Assert.NotSame(shirt, FindShirt());
        Assert.False(golfer.SetFashion(FASHIONTYPE.FT_GLASS, 77, 0, 0, true));
    }

    /// <summary>The options and new gear can also switch the glow on.</summary>
    [Fact]
    public void A_transparent_golfers_clubs_never_glow()
    {
        CPlayerOutGame golfer = CreateGolfer(eCHAR_TYPE.D01);
        golfer.LoadClub(3, 1, CLUB_EFFECT_TYPE.fire, effectlevel: 1);
        Assert.NotEmpty(golfer.Object.GetAllInChildren<ParticleSystem>());
        golfer.m_sPlayerObject!.Add<CPlayerShader>().SetTransparency(0.4f);
        golfer.RefreshClubEffect();
        Assert.Empty(golfer.Object.GetAllInChildren<ParticleSystem>());
        golfer.LoadClub(3, 1, CLUB_EFFECT_TYPE.fire, effectlevel: 2);
        Assert.Empty(golfer.Object.GetAllInChildren<ParticleSystem>());
    }

    /// <summary>The complete set Star Watch has golden eyes for each golfer. Without it, the golfer's own eyes come back.</summary>
    [Theory]
    [InlineData(eCHAR_TYPE.D01)]
    [InlineData(eCHAR_TYPE.D04)]
    public void Some_complete_sets_change_the_eyes(eCHAR_TYPE type)
    {
        const int StarWatchSet = 8;
        CCostumeData.Instance.Parse();
        CPlayerOutGame golfer = CreateGolfer(type);
        Material face = GetFace(golfer);
        Texture ownEyes = face.Texture!;
        golfer.SetCostumeAniSet(StarWatchSet);
        Assert.NotSame(ownEyes, face.Texture);
        Assert.Equal(ownEyes.Size, face.Texture!.Size);
        golfer.SetCostumeAniSet(-1);
        Assert.Same(ownEyes, face.Texture);
    }

    static Material GetFace(CPlayerOutGame golfer) => golfer.m_sPlayerObject!.GetAllInChildren<MeshRenderer>()
        .Find(static renderer => renderer.Object.Name.EndsWith("_HDEYE", StringComparison.Ordinal))!.GetOwnMaterials()[0];

    /// <summary>The eyes stay on it while the golfer turns, and leave it when it is out of their range.</summary>
    [Fact]
    public void Eyes_in_the_lobby_follow_the_focus()
    {
        CPlayerOutGame golfer = CreateGolfer(eCHAR_TYPE.D01);
        Material face = GetFace(golfer);
        Texture eyesAhead = face.Texture!;
        Transform focus = new SceneObject("Seen").Transform;
        golfer.Object.Add<CPlayerOutGameIK>().Target = focus;
        Texture MoveFocus(float angle)
        {
            Transform head = golfer.GetPlayerGlassTransform()!;
            focus.Position = head.Position + Vector3.Transform(Vector3.UnitZ * 3f, head.Rotation * Turn.About(Vector3.UnitY, angle));
            Loop.Step(0f);
            return face.Texture!;
        }

        Assert.Same(eyesAhead, MoveFocus(5f));
        (Texture eyesRight, Texture eyesLeft) = (MoveFocus(35f), MoveFocus(-35f));
        Assert.Equal(3, new[] { eyesAhead, eyesRight, eyesLeft }.Distinct().Count());
        Assert.Same(eyesRight, MoveFocus(60f));
        Assert.Same(eyesAhead, MoveFocus(120f));
    }

    [Fact]
    public void An_unavailable_golfer_is_replaced_by_the_next_one() => Assert.Equal(eCHAR_TYPE.D01, CreateGolfer(eCHAR_TYPE.D05).mCharType);

    [Fact]
    public void Every_golfer_has_every_movement_the_game_may_request()
    {
        List<string> missing = [];
        foreach (eCHAR_TYPE type in Golfers)
            foreach (eAnimatorType controller in new[] { eAnimatorType.IN_GAME, eAnimatorType.OUT_GAME })
            {
                CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(null, type, OwnClothes, default, default, null, 0, controller);
                for (PLAYERANIMATION animation = 0; animation < PLAYERANIMATION.PA_COUNT; animation++)
                {
                    string state = CPlayerBase.GetAnimationName(animation);
                    bool isNeeded = state.StartsWith("LOBBY", StringComparison.Ordinal) == (controller == eAnimatorType.OUT_GAME);
                    if (state.Length > 0 && isNeeded && !golfer.HasAnimation(animation)) missing.Add($"{type} {state}");
                }
            }
        Assert.Empty(missing);
    }

    /// <summary>The time of the strike comes from the golfer's table, whatever the movement does.</summary>
    [Fact]
    public void A_skills_announcement_ends_when_the_strike_begins()
    {
        float[] strikeTimes = [CConst.SKILLCAST_TIME_D01[0], CConst.SKILLCAST_TIME_D02[0], CConst.SKILLCAST_TIME_D03[0],
            CConst.SKILLCAST_TIME_D04[0], CConst.SKILLCAST_TIME_D05[0], CConst.SKILLCAST_TIME_D06[0]];
        foreach (eCHAR_TYPE type in Golfers)
        {
            CPlayerOutGame golfer =
                CPlayerManager.GenerateDummyPlayer(null, type, OwnClothes, Vector3.Zero, Vector3.Zero, null, 0, eAnimatorType.IN_GAME);
            Assert.True(golfer.PlayAnimation(PLAYERANIMATION.PA_SKILL01_SWING, crossfade: false));
            Assert.Equal(strikeTimes[(int)type], golfer.AnimationLength, 2);
        }
    }

    [Fact]
    public void A_golfer_in_the_lobby_looks_around_now_and_then()
    {
        Animator body = CreateGolfer(eCHAR_TYPE.D02).m_sPlayerAnimator!;
        body.Play("LOBBY_MAIN_STAND01");
        float standingTime = 3f * body.ClipLength;
        Wait(standingTime - 0.5f);
        Assert.Equal("LOBBY_MAIN_STAND01", body.CurrentStateName);
        Wait(1f);
        Assert.Equal("LOBBY_MAIN_IDLE01", body.CurrentStateName);
        Wait(body.ClipLength);
        Assert.Equal("LOBBY_MAIN_STAND01", body.CurrentStateName);
    }

    [Fact]
    public void A_long_waiting_golfer_briefly_nods_off()
    {
        CPlayerOutGame golfer = CreateGolfer(eCHAR_TYPE.D01);
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_APPEAR, crossfade: false);
        var animations = new HashSet<string>();
        for (int i = 0; i < 60; i++)
        {
            Wait(1f);
            animations.Add(golfer.m_sPlayerAnimator!.CurrentStateName);
        }
        Assert.Equal(["LOBBY_MATCH_APPEAR01", "LOBBY_MATCH_STAND01", "LOBBY_MATCH_EYECLOSED01"], animations);
        Assert.Equal("LOBBY_MATCH_STAND01", golfer.m_sPlayerAnimator!.CurrentStateName);
    }

    [Fact]
    public void Wings_spread_when_a_golfer_has_come_to_rest()
    {
        CPlayerOutGame golfer = CreateGolfer(eCHAR_TYPE.D03);
        Assert.True(golfer.SetFashion(FASHIONTYPE.FT_BACK, 12, 0, 0, useShadow: true));
        CPlayerBackWing wings = golfer.Object.GetInChildren<CPlayerBackWing>(includeHidden: true)!;
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false);
        Wait(0.8f);
        Assert.False(wings.IsShow());
        Wait(0.4f);
        Assert.True(wings.IsShow());
        golfer.SetFashion(FASHIONTYPE.FT_BACK, 0, 0, 0, useShadow: true);
        Loop.Step(0.1f);
        Assert.Null(golfer.Object.GetInChildren<CPlayerBackWing>(includeHidden: true));
    }

    [Fact]
    public void Feet_stand_on_a_slope_and_sink_into_no_hole()
    {
        CPlayerOutGame golfer = CreateGolfer(eCHAR_TYPE.D01);
        CPlayerIK footControl = golfer.m_sPlayerObject!.Add<CPlayerIK>();
        Vector3 GetFootPosition(string side) => golfer.Transform.FindDescendant($"Bip01 {side} Foot")!.Position;
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false);
        (Vector3 left, Vector3 right) = (GetFootPosition("L"), GetFootPosition("R"));

        float GetGroundHeight(float x) => x * 0.3f;
        Vector3 GetPoint(float x, float z) => new(x, GetGroundHeight(x), z);
        Vector3[] slope = [GetPoint(-9f, -9f), GetPoint(-9f, 9f), GetPoint(9f, 9f), GetPoint(-9f, -9f), GetPoint(9f, 9f),
            GetPoint(9f, -9f)];
        RayWorld.Current.Add(new RayCollider("coll_FAIRWAY", 0, slope));
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false, replay: true);
        Assert.InRange(GetFootPosition("R").Y - right.Y, GetGroundHeight(right.X) - 0.01f, GetGroundHeight(right.X) + 0.01f);
        Assert.InRange(GetFootPosition("L").Y - left.Y, -0.035f, -0.001f); // as far as the leg reaches
        AssertNear(left, footControl.GetLeftFootPosition());
    }
}
