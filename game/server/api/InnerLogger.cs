using Dal.Core;
using Dal.Transport;

namespace Dal.Core;

    public static class InnerLogger
    {
        /// The API client's logger, set when its settings are initialised.
        public static IInnerLogger Log { get; set; } = null!;
    }
