namespace NetMessage;

/// <summary>One thing that a recipe asks of the piece in a slot.</summary>
/// <param name="Index">Its place among the demands on the slot.</param>
public sealed record CraftDemand(int Index, eITEM_TYPE Kind, eWORKSHOP_CONDITION Condition, int Value)
{
    /// <summary>
    /// All demands on a slot must be met. Only of those that ask for the same and follow each other one is enough: "rank 3 or 4".
    /// </summary>
    public static bool AreMet(IReadOnlyList<CraftDemand> slot, CraftPiece piece) =>
        slot.All(demand => demand.Kind is not (eITEM_TYPE.GEAR or eITEM_TYPE.COSTUME) || demand.Kind == piece.Kind)
        && slot.GroupBy(static demand => demand.Condition).All(alike => IsMet([.. alike], piece));

    static bool IsMet(CraftDemand[] alike, CraftPiece piece)
    {
        bool isFirstChoice = alike.Any(demand => demand.Index == alike[0].Index + 1);
        CraftDemand[] choices = isFirstChoice ? alike : alike[1..];
        return (isFirstChoice || Holds(alike[0])) && (choices.Length == 0 || choices.Any(Holds));

        bool Holds(CraftDemand demand) => piece.Meets(demand.Condition, demand.Value);
    }
}
