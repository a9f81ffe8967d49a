/*
 * Turns static colliders into a graph of walkable cells and answers position, movement and path
 * queries on it. The constructor's steps depend on each other: rays find the floors, cells are
 * linked to their neighbours, links give islands, cells are joined into rectangular areas, and the
 * runs of links between areas become doors. FindPath then searches over areas, collects the doors
 * crossed as portals and pulls the path straight through them, while Nearest, Move and FindSteps
 * work on single cells. The cells stay fixed after construction, but path searches share scratch
 * arrays, so one mesh can run only one FindPath at a time.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The walkable ground as a grid of cells on any number of floors, merged into rectangles for pathfinding.
/// </summary>
internal sealed class NavMesh
{
    private const float Cell = 0.25f;
    private const float Radius = 0.4f;
    private const float Height = 1.8f;
    /// <summary>
    /// Used twice: the rise between linked neighbours must be smaller than this, and obstacles
    /// lower than this above a floor are ignored when its free space is tested.
    /// </summary>
    private const float Step = 0.36f;
    /// <summary>
    /// The least upward part of a floor's unit normal. 0.7 allows slopes up to about 45 degrees.
    /// </summary>
    private const float LeastUp = 0.7f;
    /// <summary>
    /// Limits columns, not cells, since a column can hold several floors. The square fallback grid
    /// has 2000 columns a side, which is 500 m.
    /// </summary>
    private const int MostColumns = 4_000_000;

    private readonly float _left;
    private readonly float _near; // the corner of the grid: least x, least z
    private readonly int _width;
    private readonly int _depth;

    /// <summary>The index of each column's first cell; its cells end where those of the next column begin.</summary>
    private readonly int[] _first;
    /// <summary>
    /// Cells are numbered row by row in z, then by x, then from the highest floor down. Column, row
    /// and height of a cell are kept in parallel arrays.
    /// </summary>
    private readonly int[] _x;
    private readonly int[] _z;
    private readonly float[] _y;

    /// <summary>Neighbours in the directions +x, +z, -x, -z; -1 for none.</summary>
    private readonly int[] _links;
    /// <summary>
    /// Two cells have the same number exactly when a chain of links joins them.
    /// </summary>
    private readonly int[] _island;
    private readonly int _mainland;

    public int Count => _y.Length;

    /// <summary>Builds the mesh from a physics world that holds only static colliders.</summary>
    public NavMesh(World world)
    {
        // The world must hold at least one shape, because the root's box is read without a check.
        // Physics.CopyMap returns null for an empty map, so Navigation builds no mesh then.
        DynamicTree tree = world.DynamicTree;
        JBoundingBox all = tree.Nodes[tree.Root].ExpandedBox.AsJBoundingBox();
        _left = all.Min.X;
        _near = all.Min.Z;
        // The added one covers the remainder: 10.1 m gives 40 whole cells and a 41st for the last
        // 0.1 m.
        _width = (int)((all.Max.X - _left) / Cell) + 1;
        _depth = (int)((all.Max.Z - _near) / Cell) + 1;
        // The product is taken as long, since two large int sides could overflow before the
        // comparison.
        if ((long)_width * _depth > MostColumns)
        {
            Log.Warning(
                $"The ground is {all.Max.X - _left:0} x {all.Max.Z - _near:0} m: ways are only found in its middle"
            );
            int side = (int)MathF.Sqrt(MostColumns);
            // Centres the smaller square on the map. Ground outside it gets no cells.
            _left = (all.Min.X + all.Max.X - side * Cell) / 2;
            _near = (all.Min.Z + all.Max.Z - side * Cell) / 2;
            _width = side;
            _depth = side;
        }

        // Each worker writes only its own slot, so the rows need no lock. The physics queries
        // inside Row use buffers per thread, which keeps the workers apart there too.
        var rows = new List<(int X, float Y)>[_depth];
        Parallel.For(
            0,
            _depth,
            new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            z => rows[z] = Row(tree, z, all.Max.Y + 1)
        );

        int count = rows.Sum(row => row.Count),
            cell = 0;
        _x = new int[count];
        _z = new int[count];
        _y = new float[count];
        _links = new int[count * 4];
        _island = new int[count];
        // One entry more than there are columns, so that the last column also has an end to read.
        _first = new int[_width * _depth + 1];
        for (int z = 0; z < _depth; z++)
        {
            int next = 0;
            for (int x = 0; x < _width; x++)
            {
                // Written for empty columns as well, whose range then has length zero. The single
                // pass works because Row returns its cells in ascending x.
                _first[z * _width + x] = cell;
                for (; next < rows[z].Count && rows[z][next].X == x; next++)
                {
                    _x[cell] = x;
                    _z[cell] = z;
                    _y[cell++] = rows[z][next].Y;
                }
            }
        }
        _first[^1] = cell;

        // Beside reads the column index and the heights, so both must be complete before this.
        for (int a = 0; a < count; a++)
        for (int side = 0; side < 4; side++)
            _links[a * 4 + side] = Beside(a, side);
        // Drops links that aren't mutual, because areas, doors and movement rely on the opposite
        // link leading back. The opposite of a side is (side + 2) % 4, so 3 (-z) gives 1 (+z).
        for (int a = 0; a < count; a++)
        for (int side = 0; side < 4; side++)
            if (_links[a * 4 + side] is >= 0 and int b && _links[b * 4 + (side + 2) % 4] != a)
                _links[a * 4 + side] = -1;
        // From here the order matters: islands need the final links, JoinCells needs _areaOf
        // allocated, and FindDoors needs every cell to have its area.
        _mainland = FindIslands();
        _areaOf = new int[count];
        _areas = JoinCells();
        FindDoors();
        int areas = _areas.Length;
        _cost = new float[areas];
        _from = new int[areas];
        _door = new int[areas];
        _seen = new int[areas];
        _entry = new Vector2[areas];
    }

    /// <summary>The walkable cells of one row, from the highest to the lowest in each column.</summary>
    private List<(int X, float Y)> Row(DynamicTree tree, int z, float top)
    {
        var cells = new List<(int, float)>(_width);
        var floors = new List<(float Y, float Up)>();
        // The half length of the cylinder is 0.72 - 0.4 = 0.32, so the whole capsule is 1.44 tall.
        // That is the standing height without the lowest Step.
        var capsule = SupportPrimitives.CreateCapsule(Radius, (Height - Step) / 2 - Radius);
        var reach = new JVector(Radius, (Height - Step) / 2, Radius);
        var down = new JVector(0, -1, 0);
        for (int x = 0; x < _width; x++)
        {
            var above = new JVector(_left + (x + 0.5f) * Cell, top, _near + (z + 0.5f) * Cell);
            floors.Clear();
            // The ray runs down the middle of the column. No length limit is given, so the walk
            // offers all shapes whose bounds it crosses, and floors below other floors are found
            // as well.
            var walk = new Physics.Walk(tree, above, down);
            while (walk.Next(float.MaxValue) is { } proxy)
                if (Unsafe.As<RigidBodyShape>(proxy).RayCast(above, down, out JVector normal, out float distance))
                    floors.Add((top - distance, normal.Y));
            // Highest first, because the room above each floor is measured from the surface before
            // it.
            floors.Sort(static (a, b) => b.Y.CompareTo(a.Y));
            float last = float.MaxValue;
            foreach ((float y, float up) in floors)
            {
                bool hasRoom = last - y >= Height;
                // Surfaces closer than 2 cm count as one, and the upper one stays the ceiling.
                // Steep or cramped surfaces lower the ceiling too, as this runs before they are
                // skipped. With hits at 5, 4 and 1, the one at 4 has only 1 m of room and is
                // dropped, but the one at 1 has 3 m below it.
                if (last - y > 0.02f)
                    last = y;
                if (!hasRoom || up < LeastUp)
                    continue;
                // The capsule's centre lies 1.08 above the floor, so it spans from 0.36 to 1.8.
                // Starting above the floor keeps the ground itself and low steps from counting as
                // obstacles.
                var middle = new JVector(above.X, y + (Height + Step) / 2, above.Z);
                bool free = true;
                // The box query only compares bounds, so each candidate still needs the exact
                // overlap test. The span is reused by the next such query on this thread and must
                // not be kept.
                foreach (IDynamicTreeProxy proxy in new Physics.Near(tree, middle - reach, middle + reach).Shapes)
                {
                    var shape = Unsafe.As<RigidBodyShape>(proxy);
                    ref RigidBodyData body = ref shape.RigidBody.Data;
                    if (
                        !NarrowPhase.Overlap(
                            capsule,
                            shape,
                            JQuaternion.Identity,
                            body.Orientation,
                            middle,
                            body.Position
                        )
                    )
                        continue;
                    free = false;
                    break;
                }
                if (free)
                    cells.Add((x, y));
            }
        }
        // Worker threads outlive the build, and shapes left in their buffers would keep the copied
        // world in memory.
        Physics.Near.Forget();
        return cells;
    }

    /// <summary>
    /// Picks the cell in the adjacent column that is closest in height. Cells of one column are at
    /// least Height apart, so at most one can be within Step. A rise of exactly Step gives no link.
    /// </summary>
    private int Beside(int cell, int side)
    {
        int x =
                _x[cell]
                + (
                    side == 0 ? 1
                    : side == 2 ? -1
                    : 0
                ),
            z =
                _z[cell]
                + (
                    side == 1 ? 1
                    : side == 3 ? -1
                    : 0
                ),
            best = -1;
        bool isOffGrid = x < 0 || z < 0 || x >= _width || z >= _depth;
        if (isOffGrid)
            return -1;
        float least = Step;
        for (int other = _first[z * _width + x]; other < _first[z * _width + x + 1]; other++)
            if (MathF.Abs(_y[other] - _y[cell]) is var rise && rise < least)
            {
                least = rise;
                best = other;
            }
        return best;
    }

    /// <summary>Numbers the connected regions and returns the largest, where the game takes place.</summary>
    private int FindIslands()
    {
        // A flood fill with its own stack, since recursion over a large map could exhaust the call
        // stack. -1 marks cells not yet visited.
        Array.Fill(_island, -1);
        var waiting = new Stack<int>();
        int islands = 0,
            largest = -1,
            most = 0;
        for (int start = 0; start < _island.Length; start++)
        {
            if (_island[start] >= 0)
                continue;
            int size = 0;
            _island[start] = islands;
            waiting.Push(start);
            while (waiting.TryPop(out int cell))
            {
                size++;
                for (int side = 0; side < 4; side++)
                {
                    int other = _links[cell * 4 + side];
                    if (other < 0 || _island[other] >= 0)
                        continue;
                    // Numbered when pushed, not when popped, so that no cell enters the stack
                    // twice and the size is right.
                    _island[other] = islands;
                    waiting.Push(other);
                }
            }
            // On a tie the island found first wins. Without any cells the result is -1.
            if (size > most)
            {
                most = size;
                largest = islands;
            }
            islands++;
        }
        return largest;
    }

    // ---- areas: rectangles of cells, and the doors between them

    private readonly record struct Area(int Left, int Near, int Right, int Far, int First);

    /// <summary>
    /// A portal into the area <c>To</c>: starts at (X, Z) and runs along x or z for <c>Length</c> cells.
    /// </summary>
    private readonly record struct Door(int To, int Side, int X, int Z, int Length);

    /// <summary>
    /// Right and Far are exclusive: an area with Left 3 and Right 5 covers columns 3 and 4. First
    /// is the cell in its corner of least x and least z.
    /// </summary>
    private readonly Area[] _areas;
    private readonly int[] _areaOf;
    /// <summary>
    /// Sorted by the area they leave. The doors of area n run from _firstDoor[n] up to, but not
    /// including, _firstDoor[n + 1].
    /// </summary>
    private Door[] _doors = [];
    private int[] _firstDoor = [];

    private Area[] JoinCells()
    {
        // The longest side of an area in cells, which is 16 m.
        const int Most = 64;
        var areas = new List<Area>();
        var row = new int[Most];
        Array.Fill(_areaOf, -1);
        // the large ones first, so that there are few in the end
        foreach (int least in (int[])[24, 12, 6, 3, 1])
            for (int corner = 0; corner < _areaOf.Length; corner++)
            {
                // Corners are tried in cell order, and taken cells are skipped. The last pass
                // accepts even a single cell, so in the end each cell belongs to an area.
                if (_areaOf[corner] >= 0)
                    continue;
                (int width, int depth) = Grow(corner, least, row);
                if (Math.Min(width, depth) < least)
                    continue;
                int start = corner;
                // Follows links instead of computing indices, because the cells of a rectangle
                // aren't consecutive and other floors may share its columns.
                for (int z = 0; z < depth; z++, start = Go(start, 1))
                for (int x = 0, cell = start; x < width; x++, cell = Go(cell, 0))
                    _areaOf[cell] = areas.Count;
                areas.Add(new(_x[corner], _z[corner], _x[corner] + width, _z[corner] + depth, corner));
            }
        return [.. areas];

        int Go(int cell, int side) => cell < 0 ? -1 : _links[cell * 4 + side];
    }

    /// <summary>
    /// The best rectangle of free cells with this one in its corner; square ones are better than long ones.
    /// </summary>
    private (int Width, int Depth) Grow(int corner, int least, int[] row)
    {
        (int Width, int Depth) best = default;
        // The score is the shorter side times the surface. 4 x 4 scores 64 and beats 2 x 10 with
        // 40, although the latter covers more.
        long most = 0;
        // The width never grows from one row to the next, so each row only has to be checked as
        // far as the one before it reached.
        int width = row.Length,
            start = corner;
        for (int depth = 1; depth <= row.Length; depth++)
        {
            int count = 1,
                cell = start;
            row[0] = start;
            while (count < width)
            {
                int next = _links[cell * 4];
                bool isFree = next >= 0 && _areaOf[next] < 0;
                // At this point row[count] still holds the cell of the previous row. Requiring the
                // link in -z to lead there makes sure that the rows are joined all along, not just
                // at the corner.
                if (!isFree || (depth > 1 && _links[next * 4 + 3] != row[count]))
                    break;
                row[count++] = cell = next;
            }
            width = count;
            if ((long)Math.Min(width, depth) * width * depth is var worth && worth > most)
            {
                most = worth;
                best = (width, depth);
            }
            start = _links[start * 4 + 1];
            // Ends at an edge, at a taken cell, or once the rows are too narrow for this pass. A
            // corner rejected now is tried again with a smaller least.
            if (start < 0 || _areaOf[start] >= 0 || width < least)
                break;
        }
        return best;
    }

    /// <summary>
    /// Walks the four edges of each area and turns each run of links into the same neighbouring
    /// area into one door. Links are mutual, so the neighbour gets its own door back.
    /// </summary>
    private void FindDoors()
    {
        var doors = new List<Door>();
        _firstDoor = new int[_areas.Length + 1];
        for (int number = 0; number < _areas.Length; number++)
        {
            _firstDoor[number] = doors.Count;
            Area area = _areas[number];
            for (int side = 0; side < 4; side++)
            {
                bool alongZ = side is 0 or 2;
                int cell = area.First;
                // First lies on the edges of sides 2 and 3 already. For +x and +z the walk must
                // begin at the opposite edge.
                if (side == 0)
                    for (int x = area.Left + 1; x < area.Right; x++)
                        cell = _links[cell * 4];
                if (side == 1)
                    for (int z = area.Near + 1; z < area.Far; z++)
                        cell = _links[cell * 4 + 1];
                int length = alongZ ? area.Far - area.Near : area.Right - area.Left,
                    open = -1,
                    since = 0;
                // Goes one past the end, where beyond is -1, to close a run that reaches the
                // corner. If the areas beyond are 7, 7, none, 8, 8, the doors are to 7 (since 0,
                // length 2) and to 8 (since 3, length 2).
                for (int i = 0; i <= length; i++)
                {
                    int beyond = i < length && _links[cell * 4 + side] is >= 0 and int other ? _areaOf[other] : -1;
                    if (beyond != open)
                    {
                        if (open >= 0)
                            doors.Add(
                                alongZ
                                    ? new(open, side, side == 0 ? area.Right : area.Left, area.Near + since, i - since)
                                    : new(open, side, area.Left + since, side == 1 ? area.Far : area.Near, i - since)
                            );
                        open = beyond;
                        since = i;
                    }
                    if (i + 1 < length)
                        cell = _links[cell * 4 + (alongZ ? 1 : 0)];
                }
            }
        }
        _firstDoor[^1] = doors.Count;
        _doors = [.. doors];
    }

    // ---- questions

    public Vector3 Middle(int cell) =>
        new(_left + (_x[cell] + 0.5f) * Cell, _y[cell], _near + (_z[cell] + 0.5f) * Cell);

    public int IslandOf(int cell) => _island[cell];

    /// <summary>
    /// It is -1 only in a mesh without cells. Nearest would read that as any island, but has
    /// nothing to find then either.
    /// </summary>
    public int Mainland => _mainland;

    public float HeightOf(int cell) => _y[cell];

    /// <summary>
    /// The nearest cell on the given island (-1 for any), or -1 if there is none within <c>distance</c>.
    /// </summary>
    public int Nearest(Vector3 point, float distance, int island)
    {
        bool isNearGrid =
            point.X >= _left - distance
            && point.X <= _left + _width * Cell + distance
            && point.Z >= _near - distance
            && point.Z <= _near + _depth * Cell + distance;
        if (!isNearGrid)
            return -1; // far out, the cell numbers would overflow
        int x = (int)MathF.Floor((point.X - _left) / Cell),
            z = (int)MathF.Floor((point.Z - _near) / Cell),
            best = -1;
        float least = distance * distance;
        // Searches square rings around the point's column. Cells of a ring are at least (ring - 1)
        // * Cell away, so with a hit at 0.3 m ring 2 is still searched, but ring 3 isn't. Stopping
        // at the first hit would be wrong, since height counts in the distance.
        for (int ring = 0; ring <= distance / Cell + 1 && (ring - 1) * Cell <= MathF.Sqrt(least); ring++)
        for (int row = z - ring; row <= z + ring; row++)
        {
            if (row < 0 || row >= _depth)
                continue;
            // The first and last row of a ring are visited in full, the others only at both ends.
            // Ring 2 takes five columns in its outer rows and x - 2 and x + 2 in between.
            int stride = ring == 0 || Math.Abs(row - z) == ring ? 1 : 2 * ring;
            for (int column = x - ring; column <= x + ring; column += stride)
            {
                if (column < 0 || column >= _width)
                    continue;
                for (int cell = _first[row * _width + column]; cell < _first[row * _width + column + 1]; cell++)
                {
                    if (island >= 0 && _island[cell] != island)
                        continue;
                    float far = Vector3.DistanceSquared(Middle(cell), point);
                    if (far < least)
                    {
                        least = far;
                        best = cell;
                    }
                }
            }
        }
        return best;
    }

    /// <summary>Clamps a point into a cell.</summary>
    public Vector3 Within(int cell, Vector3 point)
    {
        Vector3 middle = Middle(cell);
        // The millimetre keeps the point off the border, where rounding could put it into the next
        // column.
        const float Half = Cell / 2 - 0.001f;
        return new(
            Math.Clamp(point.X, middle.X - Half, middle.X + Half),
            middle.Y,
            Math.Clamp(point.Z, middle.Z - Half, middle.Z + Half)
        );
    }

    /// <summary>
    /// Moves towards <c>to</c> over walkable cells, sliding along the mesh's edge. Updates <c>cell</c>.
    /// </summary>
    public Vector3 Move(ref int cell, Vector3 from, Vector3 to)
    {
        // Keeps each step shorter than a cell, because Reach only looks one column away. 1 m
        // becomes 5 steps of 0.2 m. The point from must lie in the column of cell. The height of
        // the result comes from the two points, so use HeightOf for the ground.
        int steps = (int)(Vector2.Distance(new(from.X, from.Z), new(to.X, to.Z)) / (Cell * 0.9f)) + 1;
        Vector3 step = (to - from) / steps;
        for (int i = 0; i < steps; i++)
        {
            Vector3 next = from + step;
            int there = Reach(cell, next);
            if (there < 0)
                there = Along(cell, from, step, out next);
            if (there < 0)
                break;
            cell = there;
            from = next;
        }
        return from;
    }

    /// <summary>Slides a blocked step along the obstacle, or sidesteps its corner.</summary>
    private int Along(int cell, Vector3 from, Vector3 step, out Vector3 next)
    {
        // Tries the larger part of the step first, then the smaller one.
        bool alongX = MathF.Abs(step.X) > MathF.Abs(step.Z);
        Vector3 ahead = alongX ? new(step.X, 0, 0) : new(0, 0, step.Z),
            beside = step - ahead;
        next = from + ahead;
        if (Reach(cell, next) is >= 0 and int there)
            return there;
        float pace = step.Length();
        next = from + beside;
        // A sideways part above a quarter of the step is taken as the wanted way, whether it
        // succeeds or not. Below that the step runs nearly head-on, and the code below looks for a
        // way around.
        if (beside.Length() > pace / 4)
            return Reach(cell, next);
        int forward = alongX ? (step.X > 0 ? 0 : 2)
            : step.Z > 0 ? 1
            : 3,
            best = -1;
        float least = float.MaxValue;
        // Checks the two neighbours across the direction of travel, and only those from which the
        // way ahead is open. The nearer one wins, and the step goes sideways at full length.
        for (int side = alongX ? 1 : 0; side < 4; side += 2)
        {
            int other = _links[cell * 4 + side];
            if (other < 0 || _links[other * 4 + forward] < 0)
                continue;
            Vector3 aside = (side < 2 ? pace : -pace) * (alongX ? Vector3.UnitZ : Vector3.UnitX);
            float distance = Vector3.Distance(from, Within(other, from));
            if (distance < least && Reach(cell, from + aside) is >= 0 and int past)
            {
                least = distance;
                best = past;
                next = from + aside;
            }
        }
        return best;
    }

    /// <summary>The cell below a point not farther than one column away.</summary>
    private int Reach(int cell, Vector3 point)
    {
        // The offset in columns from the current cell. Only its sign is used, so a point farther
        // off would be treated as if it were in the adjacent column.
        int x = (int)MathF.Floor((point.X - _left) / Cell) - _x[cell],
            z = (int)MathF.Floor((point.Z - _near) / Cell) - _z[cell];
        int alongX = x > 0 ? 0 : 2,
            alongZ = z > 0 ? 1 : 3;
        if (x == 0)
            return z == 0 ? cell : _links[cell * 4 + alongZ];
        int first = _links[cell * 4 + alongX];
        if (z == 0)
            return first;
        int second = _links[cell * 4 + alongZ];
        // A diagonal needs both cells beside it, so that nothing cuts across a blocked corner.
        return first < 0 || second < 0 ? -1 : _links[first * 4 + alongZ];
    }

    /// <summary>
    /// Fills <c>cells</c> with the shortest chain of neighbours from <c>start</c> to a <c>goal</c> close by, the first
    /// step on top. It stays empty if the way is long.
    /// </summary>
    public void FindSteps(int start, int goal, Stack<int> cells)
    {
        const int MostCells = 600;
        // A breadth-first search, so the first way to reach a cell is the shortest. The start
        // leads to itself, which marks it as visited.
        var cameFrom = new Dictionary<int, int> { [start] = start };
        var waiting = new Queue<int>([start]);
        while (!cameFrom.ContainsKey(goal) && cameFrom.Count < MostCells && waiting.TryDequeue(out int cell))
            for (int side = 0; side < 4; side++)
                if (_links[cell * 4 + side] is >= 0 and int other && cameFrom.TryAdd(other, cell))
                    waiting.Enqueue(other);
        cells.Clear();
        // Walks back from the goal, which leaves the first step on top. If the goal wasn't reached
        // or equals the start, nothing is pushed.
        for (int cell = goal; cell != start && cameFrom.ContainsKey(cell); cell = cameFrom[cell])
            cells.Push(cell);
    }

    private readonly float[] _cost;
    private readonly int[] _from;
    private readonly int[] _door;
    /// <summary>
    /// The number of the search that last wrote an area's entries in _cost, _from, _door and
    /// _entry. Older entries count as unset, so nothing has to be cleared between searches.
    /// </summary>
    private readonly int[] _seen;
    private readonly Vector2[] _entry;
    private int _search;
    private readonly PriorityQueue<int, float> _open = new(256);
    private readonly List<(Vector2 Left, Vector2 Right, int Area)> _portals = [];

    /// <summary>
    /// Fills <c>corners</c> with the path from <c>from</c> in cell <c>start</c> to <c>to</c> in cell <c>goal</c>, both
    /// on one island.
    /// </summary>
    public void FindPath(int start, int goal, Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        var a = new Vector2(from.X, from.Z);
        var b = new Vector2(to.X, to.Z);
        // Both cells must be on one island. Otherwise the goal is never reached, and Search would
        // trace back through entries that this search didn't write. Navigation.Path checks this
        // first.
        Search(_areaOf[start], _areaOf[goal], a, b);
        corners.Add(from);
        Pull(a, b, corners);
        // Pull can end with a turn at the target itself. That corner is replaced, so that the
        // point isn't there twice and has the exact height of to. The count protects the starting
        // point.
        if (corners[^1].X == to.X && corners[^1].Z == to.Z && corners.Count > 1)
            corners[^1] = to;
        else
            corners.Add(to);
    }

    /// <summary>
    /// A* over areas, with the straight distance to the target as the estimate. Costs run through
    /// one guessed point per door, so the chain found need not be the very shortest.
    /// </summary>
    private void Search(int start, int goal, Vector2 from, Vector2 to)
    {
        _search++;
        _open.Clear();
        _cost[start] = 0;
        _seen[start] = _search;
        _from[start] = -1;
        _entry[start] = from;
        _open.Enqueue(start, Vector2.Distance(from, to));
        while (_open.TryDequeue(out int area, out float estimate) && area != goal)
        {
            Vector2 at = _entry[area];
            // The queue can't change priorities, so an improved area is queued again. The outdated
            // entry has a higher estimate and is skipped here.
            if (estimate > _cost[area] + Vector2.Distance(at, to) + 1e-3f)
                continue; // a better way was found since
            for (int number = _firstDoor[area]; number < _firstDoor[area + 1]; number++)
            {
                Door door = _doors[number];
                (Vector2 one, Vector2 other) = Ends(door);
                // Takes the point of the door nearest to halfway between here and the target.
                // Clamp needs the smaller end first, which Ends provides.
                Vector2 entry = Vector2.Clamp(at + (to - at) * 0.5f, one, other);
                float cost = _cost[area] + Vector2.Distance(at, entry);
                // An improvement must exceed a millimetre, so rounding can't reopen areas. The
                // start has cost 0 and is never reopened, so tracing back always ends there.
                if (_seen[door.To] == _search && cost >= _cost[door.To] - 1e-3f)
                    continue;
                _cost[door.To] = cost;
                _seen[door.To] = _search;
                _from[door.To] = area;
                _door[door.To] = number;
                _entry[door.To] = entry;
                _open.Enqueue(door.To, cost + Vector2.Distance(entry, to));
            }
        }
        _portals.Clear();
        for (int area = goal; area != start; area = _from[area])
        {
            Door door = _doors[_door[area]];
            (Vector2 one, Vector2 other) = Ends(door);
            // Ends returns the smaller coordinate first, while the funnel needs left and right as
            // its Side function defines them. Heading for +x, left is the end with the larger z,
            // so sides 0 and 3 are swapped.
            _portals.Add(door.Side is 0 or 3 ? (other, one, area) : (one, other, area));
        }
        _portals.Reverse();
    }

    private (Vector2, Vector2) Ends(Door door)
    {
        var one = new Vector2(_left + door.X * Cell, _near + door.Z * Cell);
        return (
            one,
            one + (door.Side is 0 or 2 ? new Vector2(0, door.Length * Cell) : new Vector2(door.Length * Cell, 0))
        );
    }

    /// <summary>Straightens the path through the portals with the funnel algorithm.</summary>
    private void Pull(Vector2 from, Vector2 to, List<Vector3> corners)
    {
        // Start and goal share an area. Areas are convex, so the straight line will do.
        if (_portals.Count == 0)
            return;
        // The target becomes a last portal of zero width, which makes the funnel check the final
        // stretch too.
        _portals.Add((to, to, _portals[^1].Area));
        Vector2 apex = from;
        Vector2 left = _portals[0].Left;
        Vector2 right = _portals[0].Right;
        // The portals that the funnel's two sides came from. After a turn the scan resumes behind
        // the one whose corner was taken.
        int atLeft = 0;
        int atRight = 0;
        for (int i = 1; i < _portals.Count; i++)
        {
            (Vector2 nextLeft, Vector2 nextRight, _) = _portals[i];
            // The right side may only move inwards. If it also crosses the left side, the path
            // must bend at the left corner. With the apex at (0, 0), left (2, 1), right (2, -1)
            // and the next right end at (4, 3), Side gives 10 and then 2, so the path turns at (2,
            // 1).
            if (Side(apex, right, nextRight) >= 0)
            {
                if (apex == right || Side(apex, left, nextRight) < 0)
                {
                    right = nextRight;
                    atRight = i;
                }
                else
                {
                    Turn(left, ref atLeft);
                    continue;
                }
            }
            if (Side(apex, left, nextLeft) <= 0)
            {
                if (apex == left || Side(apex, right, nextLeft) > 0)
                {
                    left = nextLeft;
                    atLeft = i;
                }
                else
                    Turn(right, ref atRight);
            }

            void Turn(Vector2 corner, ref int at)
            {
                corners.Add(new(corner.X, HeightAt(_portals[at].Area, corner), corner.Y));
                // Shrinks the funnel to a point. The tests for apex == right and apex == left let
                // the next portal open it again.
                apex = left = right = corner;
                i = atLeft = atRight = at;
            }
        }
        // positive when c lies to the left of the line from a to b, seen from above
        static float Side(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }

    private float HeightAt(int area, Vector2 point)
    {
        Area around = _areas[area];
        // Corners lie on the borders of areas, and Right and Far are already outside, so the
        // column is clamped back in. The loop then picks the floor that belongs to this area.
        int x = Math.Clamp((int)((point.X - _left) / Cell), around.Left, around.Right - 1),
            z = Math.Clamp((int)((point.Y - _near) / Cell), around.Near, around.Far - 1);
        for (int cell = _first[z * _width + x]; cell < _first[z * _width + x + 1]; cell++)
            if (_areaOf[cell] == area)
                return _y[cell];
        return _y[around.First];
    }
}
