/*
 * Places the golfer on level ground and on slopes in four directions, and photographs the stance
 * from the front and from behind. Run looks at the tee first, then ShowFaces turns the golfer on
 * level ground to check the light on the face. For each slope, FindSlope supplies the place, and
 * ShowMat repeats the stance with a skill. The cameras are placed relative to the golfer, so each
 * is set only after the golfer stands.
 */
using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows how a golfer stands on uneven ground, and how the light falls on the face.</summary>
sealed class SlopedLies : Scenario
{
    const uint FrontNineStage = 1010;

    public override string Name => "slopes";

    public override string Summary => "a golfer at balls above, below, before and behind its feet";

    static CPlayer Golfer => CPlayerManager.CurPlayerInstance()!;

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNineStage, 1);
        pilot.WaitUntil("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("tee");
        PlacedShot.PlaceCamera(Golfer.Transform.Position + Golfer.Transform.Forward * 2.6f + Vector3.UnitY * 1.1f,
            Golfer.Transform.Position + Vector3.UnitY * 0.6f);
        pilot.TakePicture("tee-front");
        ShowFaces(pilot);
        CTerrain terrain = CTerrain.Instance;
        Vector3 forward = Vector3.Normalize((terrain.GetHolePos() - terrain.m_sTShotPos) with { Y = 0f });
        // The level direction at a right angle to the line of play: a forward of (0, 0, 1) gives
        // (1, 0, 0).
        var right = new Vector3(forward.Z, 0f, -forward.X);
        (string, Vector3)[] slopes =
            [("level", Vector3.Zero), ("above", -right), ("below", right), ("uphill", -forward), ("downhill", forward)];
        // The vector tells where the ground falls, not where it rises. For an uphill shot it is
        // -forward, as the ground then drops behind the ball.
        foreach ((string name, Vector3 downhill) in slopes)
        {
            Golfer.SetPosition(FindSlope(downhill));
            Golfer.Reset();
            Golfer.SetState(PLAYERSTATE.PS_AIM);
            pilot.WaitSeconds(2f);
            (string, Vector3)[] sides = [("front", Golfer.Transform.Forward), ("behind", -forward)];
            foreach ((string side, Vector3 cameraDirection) in sides)
            {
                PlacedShot.PlaceCamera(Golfer.Transform.Position + cameraDirection * 3.2f + Vector3.UnitY * 1.1f,
                    Golfer.Transform.Position + Vector3.UnitY * 0.6f);
                pilot.TakePicture($"{name}-{side}");
            }
            ShowMat(pilot, name);
        }
        return "done";
    }

    /// <summary>Shows the same stance with the skill that reduces the effect of slopes.</summary>
    static void ShowMat(GamePilot pilot, string name)
    {
        Golfer.SetState(PLAYERSTATE.PS_AIM);
        Golfer.SetSkill(SKILL.TROUBLEMASTER, observeshot: true);
        pilot.WaitSeconds(2f);
        pilot.TakePicture($"{name}-mat");
        Vector3 cameraOffset = Golfer.Transform.Forward * 2.6f + Vector3.UnitY * 1.6f;
        // Looks at a point only 0.3 above the golfer's position, from a higher camera than before,
        // so that the ground at the feet is in the picture.
        PlacedShot.PlaceCamera(Golfer.Transform.Position + cameraOffset, Golfer.Transform.Position + Vector3.UnitY * 0.3f);
        pilot.TakePicture($"{name}-mat-front");
    }

    /// <summary>Shows the golfer from the front, with the sun on each side, because the face must always be visible.</summary>
    static void ShowFaces(GamePilot pilot)
    {
        Golfer.SetPosition(FindSlope(Vector3.Zero));
        for (int heading = 0; heading < 360; heading += 90)
        {
            // A point 60 metres from the ball, turned by 0, 90, 180 and 270 degrees. The camera is
            // computed again for each, because it has to stay in front of the turned golfer.
            Vector3 aim = Vector3.Transform(Vector3.UnitZ * 60f, Turn.About(Vector3.UnitY, heading));
            Golfer.RefreshTargetDirection(Golfer.m_sBallSourcePosition + aim, Golfer.m_sBallSourcePosition + aim);
            PlacedShot.PlaceCamera(Golfer.Transform.Position + Golfer.Transform.Forward * 1.9f + Vector3.UnitY * 1.1f,
                Golfer.Transform.Position + Vector3.UnitY * 0.85f);
            pilot.TakePicture($"face-{heading}");
        }
    }

    /// <summary>The place where the ground slopes most in the given direction, or the most level one if there is no direction.</summary>
    static Vector3 FindSlope(Vector3 downhill)
    {
        CTerrain terrain = CTerrain.Instance;
        (Vector3 bestPoint, float bestFit) = (default, float.MinValue);
        // Tests a grid of 27 by 87 points, 3 metres apart, beginning 40 metres from the tee along
        // Z.
        for (int x = -40; x <= 40; x += 3)
            for (int z = 40; z <= 300; z += 3)
            {
                Vector3 point = terrain.m_sTShotPos + new Vector3(x, 0f, z);
                // The query starts at a height of 200, above the point, and returns the height of
                // the ground, which the result needs.
                terrain.GetTerrainInfo(point with { Y = 200f }, out float height, out Vector3 normal, out _, out TERRAINGROUP lie);
                if (lie is not (TERRAINGROUP.TG_FAIRWAY or TERRAINGROUP.TG_SEMIROUGH)) continue;
                // The normal of a slope leans downhill. With a length of 1, its part in that
                // direction is 0 on level ground and about 0.34 at 20 degrees, while its Y is
                // largest, 1, where the ground is level.
                float slopeFit = downhill == Vector3.Zero ? normal.Y : Vector3.Dot(normal, downhill);
                // Slopes steeper than 0.35, about 20 degrees, are left out, except in the search
                // for level ground, where the value is near 1 anyway. Among equal points, the
                // first one stays.
                if (slopeFit > 0.35f && downhill != Vector3.Zero || slopeFit <= bestFit) continue;
                (bestPoint, bestFit) = (point with { Y = height }, slopeFit);
            }
        return terrain.GetBallPosition(bestPoint);
    }
}
