using System.Net;
using Dal.Core;
using DAL.Transport;

namespace Dal.Transport;

    /// Sends a request; calls back with the reply and its status, or with the error.
    public delegate void CustomTransport(TransportTask task, Action<string, int>? callback, Action<string>? failCallback);
