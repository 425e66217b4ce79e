namespace Game;

/// <summary>Scatters things so that they keep their distance.</summary>
public static class RandomPositionGenerator
{
    /// <summary>Points within four extents of a middle. Where no free place is found, the rest is left out or may overlap.</summary>
    /// <param name="centralBias">Each point is the mean of so many draws: more pull it to the middle.</param>
    public static List<Vector2> GenerateNonOverlappingPointsAsymmetric(
        float left, float right, float top, float bottom, int count, float minDistance, int maxAttempts,
        Vector2 centerOffset = default, bool allowOverlapFallback = false, int centralBias = 1)
    {
        var points = new List<Vector2>();
        while (points.Count < count)
        {
            (Vector2 candidate, bool isFree) = (Vector2.Zero, false);
            for (int attempt = 0; attempt < maxAttempts && !isFree; attempt++)
            {
                candidate = centerOffset + Draw(Math.Max(1, centralBias));
                isFree = points.TrueForAll(point => Vector2.DistanceSquared(point, candidate) >= minDistance * minDistance);
            }
            if (!isFree && !allowOverlapFallback)
                break;
            points.Add(candidate);
        }
        return points;

        Vector2 Draw(int draws)
        {
            Vector2 sum = Vector2.Zero;
            for (int i = 0; i < draws; i++)
                sum += new Vector2(Chance.Looks.Range(-left, right), Chance.Looks.Range(-bottom, top));
            return sum / draws;
        }
    }
}
