using System.Globalization;
using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Looks for a strike that holes the ball: first by aiming at the cup, then at places beside it.</summary>
static class DropFinder
{
    /// <summary>More tries in a row would only repeat themselves, for example when two clubs land on either side of the cup.</summary>
    const int MaxTries = 3000, TriesInARow = 10;

    /// <summary>How far from the cup the target may be, in metres. The ball may drop on its way there.</summary>
    const float BesideCup = 0.6f;

    /// <summary>Returns the strike as a row for the table of recorded shots, without the tee's number.</summary>
    public static string Find(CPlayer golfer)
    {
        Vector3 ball = golfer.m_sBallSourcePosition, cup = CTerrain.Instance.GetHolePos(), goal = cup;
        (float length, float angle) = (0f, 0f);
        var luck = new Random(1);
        for (int i = 0; i < MaxTries; i++)
        {
            if (i % TriesInARow == 0)
            {
                (length, angle) = (CUtil.GetDistXZ(ball, cup), 0f);
                if (i > 0) goal = cup + new Vector3(Near(), 0f, Near());
            }
            Vector3 aim =
                ball + CUtil.GetVectorRotateAroundYAxis(BallMaths.UnitXZ(cup - ball), Vector3.Zero, angle) * golfer.GetAimLength(length);
            (Vector3 stop, eTERRAIN_TYPE lie) = new AutoShotFinder(golfer).Play(aim, out Strike strike);
            if (lie == eTERRAIN_TYPE.HOLE) return Write(strike);
            float fraction = 0.3f + 0.7f * luck.NextSingle();
            length = MathF.Max(length - (CUtil.GetDistXZ(ball, stop) - CUtil.GetDistXZ(ball, goal)) * fraction, 1f);
            angle += (Turn(goal - ball) - Turn(stop - ball)) * fraction;
        }
        return "none found";

        float Near() => (luck.NextSingle() * 2f - 1f) * BesideCup;
    }

    static string Write(Strike strike)
    {
        (float distance, float y, float xz, float speed, float top, float side) = strike.Launch;
        return $"{strike.Club},"
            + string.Join(',', new[] { distance, y, xz, speed, top, side, strike.Target.X, strike.Target.Y, strike.Target.Z }
            .Select(static value => value.ToString(CultureInfo.InvariantCulture)));
    }

    static float Turn(Vector3 way) => MathF.Atan2(way.Z, way.X) * CConst.R2D;
}
