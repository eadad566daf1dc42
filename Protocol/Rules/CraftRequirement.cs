namespace NetMessage;

/// <summary>A requirement of a recipe for the piece in a slot.</summary>
/// <param name="Index">The position among the requirements of the slot.</param>
public sealed record CraftRequirement(int Index, eITEM_TYPE Kind, eWORKSHOP_CONDITION Condition, int Value)
{
    /// <summary>
    /// Whether a piece meets all requirements of a slot. Of consecutive requirements with the same condition, such as "rank 3 or 4", one is
    /// enough.
    /// </summary>
    public static bool AreMet(IReadOnlyList<CraftRequirement> slot, CraftPiece piece) =>
        slot.All(requirement => requirement.Kind is not (eITEM_TYPE.GEAR or eITEM_TYPE.COSTUME) || requirement.Kind == piece.Kind)
        && slot.GroupBy(static requirement => requirement.Condition).All(alike => IsMet([.. alike], piece));

    static bool IsMet(CraftRequirement[] alike, CraftPiece piece)
    {
        bool isFirstChoice = alike.Any(requirement => requirement.Index == alike[0].Index + 1);
        CraftRequirement[] choices = isFirstChoice ? alike : alike[1..];
        return (isFirstChoice || Holds(alike[0])) && (choices.Length == 0 || choices.Any(Holds));

        bool Holds(CraftRequirement requirement) => piece.Meets(requirement.Condition, requirement.Value);
    }
}
