namespace Plumefrolic.Content;

/// <summary>The rough measures of a tree at size 1, for its shadow.</summary>
readonly record struct TreeForm(float Radius, float CrownMiddle, float CrownHalfHeight)
{
    public static TreeForm Of(string kind)
    {
        (float middle, float half) = kind switch
        {
            "round" => (5.9f, 3f),
            "blossom" => (4.1f, 2f),
            "poplar" => (6f, 5.8f),
            "pine" => (5.8f, 5.5f),
            "umbrella" => (7.4f, 1.7f),
            "bush" => (0.6f, 0.7f),
            _ => throw new InvalidDataException($"unknown tree '{kind}'"),
        };
        return new TreeForm((float)TreeKind.All[kind].Crown, middle, half);
    }
}
