namespace Plumefrolic;

/// <summary>One hole of a match, with a mark for each side.</summary>
public sealed class UILeaderBoardMatchResultSlot : Component
{
    public Q4Text holeNum;
    public Lettering myResult;
    public Lettering otherResult;
    public Q4Text myResultBirdpoint;
    public Q4Text otherResultBirdpoint;

    public Color winTextColor;
    public Color loseTextColor;
    public Color drawTextColor;

    /// <param name="number">Null for a hole of the play-off.</param>
    public void SetHoleNumber(int? number) => holeNum.text = number is null ? "+" : $"{number}";

    /// <summary>Null stands for a hole that isn't played yet.</summary>
    public void SetResultRecord(eRESULT? mine, eRESULT? other)
    {
        Mark(myResult, mine);
        Mark(otherResult, other);
    }

    /// <summary>Shows the distances of the balls to the cup on a hole of the play-off; empty for other holes.</summary>
    public void SetBirdpoint(string mine, string other) => (myResultBirdpoint.text, otherResultBirdpoint.text) = (mine, other);

    void Mark(Lettering mark, eRESULT? result) => (mark.Content, mark.Color) = result switch
    {
        null => ("", drawTextColor),
        eRESULT.LOSE => ("X", loseTextColor),
        eRESULT.DRAW => ("-", drawTextColor),
        _ => ("O", winTextColor),
    };
}
