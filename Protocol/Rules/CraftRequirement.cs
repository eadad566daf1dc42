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
        && slot.GroupBy(static requirement => requirement.Condition).All(requirements => IsMet([.. requirements], piece));

    static bool IsMet(CraftRequirement[] requirements, CraftPiece piece)
    {
        bool isFirstChoice = requirements.Any(requirement => requirement.Index == requirements[0].Index + 1);
        CraftRequirement[] choices = isFirstChoice ? requirements : requirements[1..];
        return (isFirstChoice || IsFulfilled(requirements[0])) && (choices.Length == 0 || choices.Any(IsFulfilled));

        bool IsFulfilled(CraftRequirement requirement) => piece.Meets(requirement.Condition, requirement.Value);
    }
}
