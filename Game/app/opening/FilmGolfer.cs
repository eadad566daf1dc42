using System.Numerics;

namespace Plumefrolic;

/// <summary>A golfer in a film, who does one thing after the other from the moment of being shown.</summary>
public sealed class FilmGolfer : Component
{
    /// <summary>NONE for the film's hero.</summary>
    public eCHAR_TYPE m_Golfer;

    /// <summary>The club in the golfer's hands; CG_COUNT for none.</summary>
    public eCLUB_GROUP m_Club = eCLUB_GROUP.CG_COUNT;

    public FilmMove[] Moves = [];

    CPlayerOutGame? golfer;
    float elapsedTime;
    int nextMove;

    protected override void OnEnabled()
    {
        (elapsedTime, nextMove) = (0f, 0);
        golfer ??= CreateGolfer();
        PlayDueMoves();
    }

    CPlayerOutGame CreateGolfer()
    {
        CPlayerOutGame newGolfer =
            CPlayerManager.GenerateDummyPlayer(Transform, m_Golfer.IsGolfer() ? m_Golfer : Object.GetInParents<OpeningFilm>()!.Hero,
                [0, 0, 0, 0], Vector3.Zero, Vector3.Zero, null, 0, eAnimatorType.IN_GAME);
        newGolfer.LoadClubs([new ClubObject(eCLUB_GROUP.CG_WOODS, 0)]);
        if (m_Club != eCLUB_GROUP.CG_COUNT) newGolfer.RefreshClubHand(m_Club, lefthand: true);
        return newGolfer;
    }

    protected override void OnFrame()
    {
        elapsedTime += Clock.Delta;
        PlayDueMoves();
    }

    void PlayDueMoves()
    {
        for (; nextMove < Moves.Length && Moves[nextMove].Time <= elapsedTime; nextMove++)
        {
            golfer!.PlayAnimation(Moves[nextMove].Movement, crossfade: nextMove > 0, replay: true);
            if (m_Club == eCLUB_GROUP.CG_COUNT) golfer.HideAllClubs(); // some movements bring one
        }
    }
}
