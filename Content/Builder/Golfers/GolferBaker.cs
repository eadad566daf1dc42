namespace Plumefrolic.Content;

/// <summary>
/// Plays movements with all their swinging parts, and reduces them to as few keys as possible without a visible difference.
/// </summary>
sealed class GolferBaker
{
    const int StepsPerSecond = 60;

    /// <summary>Steps for loose parts to settle before a movement that follows no other.</summary>
    const int SettleSteps = 90;

    readonly GolferPoser poser;
    readonly LooseParts looseParts;
    readonly IReadOnlyList<GolferMove> moves;
    readonly Dictionary<string, (ModelClip Clip, LooseParts.State End)> bakedMoves = [];
    readonly ModelMesh[] faces;

    GolferBaker(Model golfer, GolferManner manner, IReadOnlyList<GolferMove> moves)
    {
        this.moves = moves;
        poser = new GolferPoser(Enum.Parse<eCHAR_TYPE>(golfer.Name), new GolferBody(golfer.Bones), manner);
        looseParts = new LooseParts(poser);
        faces = [.. golfer.Meshes.Where(part => part.Mesh.Shapes.Length > 0)];
        poser.FindBallPositions(moves);
    }

    public static ModelClip[] Bake(Model golfer, GolferManner manner, IReadOnlyList<GolferMove> moves)
    {
        var baker = new GolferBaker(golfer, manner, moves);
        return [.. moves.Select(move => baker.Bake(move).Clip)];
    }

    (ModelClip Clip, LooseParts.State End) Bake(GolferMove move)
    {
        if (bakedMoves.TryGetValue(move.Name, out var baked)) return baked;
        GolferMove? previousMove = moves.FirstOrDefault(other => other.Name == move.PreviousMove);
        Begin(move, previousMove is null ? null : Bake(previousMove).End);
        var frames = new GolferFrames(poser.Body, (int)MathF.Round(move.Length * move.FramesPerSecond) + 1);
        LooseParts.State end = looseParts.SaveState();
        int steps = StepsPerSecond / move.FramesPerSecond;
        for (int frame = 0; frame < frames.Count; frame++)
        {
            if (frame == 0) Advance(move, 0f, 1e-5f);
            else for (int step = 1; step <= steps; step++)
                Advance(move, ((frame - 1f) * steps + step) / StepsPerSecond, 1f / StepsPerSecond);
            if (frame == 0 || !move.Loops) end = looseParts.SaveState();
            frames.Capture(frame, poser, move, MathF.Min(move.Length, frame / (float)move.FramesPerSecond));
        }
        if (move.Loops) frames.CloseLoop(Math.Min(frames.Count - 1, move.FramesPerSecond / 2));
        return bakedMoves[move.Name] = (frames.ToMovement(move, faces), end);
    }

    void Advance(GolferMove move, float time, float seconds)
    {
        poser.PoseAt(move, MathF.Min(move.Length, time));
        looseParts.Advance(seconds);
    }

    /// <summary>Looping movements start as if they had already been running for a while.</summary>
    void Begin(GolferMove move, LooseParts.State? previousMove)
    {
        looseParts.Reset();
        looseParts.Time = move.Loops ? 0f : -move.Length; // so the breeze is in step with the standing movements when this one ends
        if (previousMove is not null)
        {
            looseParts.RestoreState(previousMove);
            return;
        }
        int steps = move.Loops ? (int)MathF.Round(move.Length * StepsPerSecond) * (move.Length < 3f ? 4 : 2) : SettleSteps;
        for (int step = 0; step < steps; step++)
        {
            float time = move.Loops ? step / (float)StepsPerSecond % move.Length : 0f;
            Advance(move, time, 1f / StepsPerSecond);
        }
    }
}
