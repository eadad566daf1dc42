using System.Numerics;
using BallContact = Plumefrolic.Content.GolferMove.BallContact;

namespace Plumefrolic.Content;

/// <content>
/// Makes clubs meet the ball: it lies where the address pose puts the club's head, and each swing is shifted so that the head hits it.
/// </content>
sealed partial class GolferPoser
{
    const float ToeOffset = 0.012f;

    readonly Dictionary<GolferClub, (Vector3 Ball, float Lift)> addresses = [];
    GolferMove? correctedMove;
    Vector3 correction;

    /// <summary>The ball's radius in the units of this golfer's pose: its real size is the same for every golfer.</summary>
    public float Ball => BallRadius / Body.Size;

    /// <summary>The position of the ball's centre for a club.</summary>
    public Vector3 GetBall(GolferClub club) => addresses[club].Ball;

    Vector3 GetClubHeadPosition(GolferClub club)
    {
        int prop = Body.Sides[0].Prop;
        float length = club.Length + ClubLength.GetOffset(golfer, club.Group);
        return JointPositions[prop] + Rotate(new Vector3(length, -club.FaceDistance, ToeOffset) * Body.ClubSize, worldTurns[prop]);
    }

    /// <summary>Finds the ball positions from the address poses. The hands make up for a small difference in height.</summary>
    public void FindBallPositions(IEnumerable<GolferMove> moves)
    {
        foreach (GolferMove move in moves)
        {
            if (move.Club is not { } club || move.Contact != BallContact.Address || addresses.ContainsKey(club)) continue;
            clubOffset = Vector3.Zero;
            Pose(move, 0f);
            Vector3 head = GetClubHeadPosition(club);
            addresses[club] = (new Vector3(head.X - Ball - ToeOffset, club.BallHeight / Body.Size, head.Z), club.RestHeight - head.Y);
        }
    }

    /// <summary>Poses the golfer as at a moment of a movement, except for the loose parts.</summary>
    public void PoseAt(GolferMove move, float time)
    {
        clubOffset = Vector3.Zero;
        if (move.Club is { } club)
        {
            var lift = new Vector3(0f, addresses[club].Lift, 0f);
            clubOffset = move.Contact switch
            {
                BallContact.Address => lift,
                BallContact.Away => lift * (1f - Blending.Smooth(0f, 0.32f, time)),
                BallContact.Impact => GetCorrection(move, club) * CorrectionWeight(time - move.Impact),
                _ => Vector3.Zero,
            };
        }
        Pose(move, time);
    }

    /// <summary>The offset from the club's head to the ball at impact, if the swing weren't shifted.</summary>
    Vector3 GetCorrection(GolferMove move, GolferClub club)
    {
        if (ReferenceEquals(correctedMove, move)) return correction;
        Pose(move, move.Impact);
        (correctedMove, correction) = (move, GetBall(club) + new Vector3(Ball, 0f, 0f) - GetClubHeadPosition(club));
        return correction;
    }

    static float CorrectionWeight(float sinceImpact) =>
        sinceImpact < 0f ? Blending.Smooth(-0.14f, 0f, sinceImpact) : 1f - Blending.Smooth(0f, 0.16f, sinceImpact);
}
