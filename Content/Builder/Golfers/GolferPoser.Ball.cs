using System.Numerics;
using BallContact = Plumefrolic.Content.GolferMove.BallContact;

namespace Plumefrolic.Content;

/// <content>
/// Makes clubs meet the ball: it lies where the address pose puts the club's head, and each swing is shifted so that the head hits it.
/// </content>
sealed partial class GolferPoser
{
    const float ToeSide = 0.012f;

    readonly Dictionary<GolferClub, (Vector3 Ball, float Lift)> addresses = [];
    GolferMove? led;
    Vector3 missed;

    /// <summary>The ball's radius in the units of this golfer's pose: its real size is the same for every golfer.</summary>
    public float Ball => BallRadius / Body.Size;

    /// <summary>The position of the ball's centre for a club.</summary>
    public Vector3 BallOf(GolferClub club) => addresses[club].Ball;

    Vector3 ClubHead(GolferClub club)
    {
        int prop = Body.Sides[0].Prop;
        float length = club.Length + ClubLength.OffsetOf(golfer, club.Group);
        return Places[prop] + Rotate(new Vector3(length, -club.Face, ToeSide) * Body.ClubSize, worldTurns[prop]);
    }

    /// <summary>Finds the ball positions from the address poses. The hands make up for a small difference in height.</summary>
    public void Address(IEnumerable<GolferMove> moves)
    {
        foreach (GolferMove move in moves)
        {
            if (move.Club is not { } club || move.Contact != BallContact.Address || addresses.ContainsKey(club)) continue;
            carried = Vector3.Zero;
            Pose(move, 0f);
            Vector3 head = ClubHead(club);
            addresses[club] = (new Vector3(head.X - Ball - ToeSide, club.Ball / Body.Size, head.Z), club.Rest - head.Y);
        }
    }

    /// <summary>Poses the golfer as at a moment of a movement, except for the loose parts.</summary>
    public void Show(GolferMove move, float time)
    {
        carried = Vector3.Zero;
        if (move.Club is { } club)
        {
            var lift = new Vector3(0f, addresses[club].Lift, 0f);
            carried = move.Contact switch
            {
                BallContact.Address => lift,
                BallContact.Away => lift * (1f - Blending.Smooth(0f, 0.32f, time)),
                BallContact.Impact => Miss(move, club) * Lead(time - move.Impact),
                _ => Vector3.Zero,
            };
        }
        Pose(move, time);
    }

    /// <summary>The offset from the club's head to the ball at impact, if the swing weren't shifted.</summary>
    Vector3 Miss(GolferMove move, GolferClub club)
    {
        if (ReferenceEquals(led, move)) return missed;
        Pose(move, move.Impact);
        (led, missed) = (move, BallOf(club) + new Vector3(Ball, 0f, 0f) - ClubHead(club));
        return missed;
    }

    static float Lead(float sinceImpact) =>
        sinceImpact < 0f ? Blending.Smooth(-0.14f, 0f, sinceImpact) : 1f - Blending.Smooth(0f, 0.16f, sinceImpact);
}
